import type { EtcBill } from '../../shared/model/EtcBill';
import type { EtcSummary } from '../../shared/model/EtcSummary';
import { param } from '../core/params';
import { EtcPlace } from '../places';

/** What is to be paid. It is one entry, so that nothing of an earlier payment can stay beside it. */
export interface EtcPayment {
  readonly account: EtcSummary;
  /** A code of `EtcPayType`. */
  readonly kind: number;
  /** A taxi's: the oldest one, or all. */
  readonly bills: readonly EtcBill[];
  /** The amount of a top-up waits here while the user chooses a card. */
  typedAmount?: string;
  /** Something has been paid since: the balance has changed, and with it what is owed. */
  isOutdated?: boolean;
}
export const etcPaymentParam = param<EtcPayment>('ETCSummary', 'SetupEtcPayView');

/** The chosen card's digits. The card may have been deleted since: read them through `pickedCard`. */
export const selectedCardParam = param<string>('selectedCard', 'SetupETCSelectCardView');

/** The form for any vehicle as it was sent, and what it found. */
export const vehicleInputParam = param<readonly [plate: string, plateType: string, registered: Date]>(
  EtcPlace.key,
  'SetupEtcAddVehView',
);
export const foundAccountParam = param<readonly [plate: string, account: EtcSummary]>(
  EtcPlace.key,
  'SetupEtcPayInfoView',
);
