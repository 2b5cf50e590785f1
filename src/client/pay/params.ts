import type { SimplePlace } from '../../sdk/SimplePlace';
import type { JszResponse } from '../../shared/model/JszResponse';
import type { MobilePayRequest } from '../../shared/model/pay/MobilePayRequest';
import type { MobilePayResponse } from '../../shared/model/pay/MobilePayResponse';
import { param } from '../core/params';
import { PayPlace } from '../places';
import type { Purchase } from './common/Purchase';

/** An order, and what the user reads about it: values by their labels, in the order in which they are shown. */
export interface PayConfirmRequest {
  readonly lines: ReadonlyMap<string, string>;
  readonly request: MobilePayRequest;
  /** By this `placeOrder` knows what has been ordered before. */
  readonly purchase: Purchase;
  /** The phone had no room to remember the order, and wasn't asked to pay it. */
  readonly isPhoneFull?: boolean;
}

/** What is paid for. The next payment replaces it. */
export const payConfirmParam = param<PayConfirmRequest>(PayPlace.key, 'SetupPayConfirmView');
/** The server's answer to the order, without the token. Its number leads to the payment, also after a reload. */
export const payResponseParam = param<MobilePayResponse>(PayPlace.key, 'SetupPaySucceedView');
/** The licence that a violation is handled with, for the licence's summary. */
export const payLicenceParam = param<JszResponse>(PayPlace.key, 'SetupTraffPayConfirmView');
/** Where the payment of a violation leads back: as a rule to the list in which it was found. */
export const paidFromParam = param<SimplePlace>('paidFrom', 'SetupPaySucceedView');
