import type { EtcBill } from '../../../shared/model/EtcBill';
import type { EtcSummary } from '../../../shared/model/EtcSummary';
import type { MobilePayRequest } from '../../../shared/model/pay/MobilePayRequest';
import type { PreordersQueryResponse } from '../../../shared/model/preorders/PreordersQueryResponse';
import type { TraffRecord } from '../../../shared/model/TraffRecords';

/**
 * What an order pays for. Two orders are for the same thing when they share a name. Card, amount and business
 * code are no part of a name: the same fine may come again with another card, a late fee or through the study.
 */
export class Purchase {
  readonly names: readonly string[];
  /** Once it is known to be paid, the next one is another thing. */
  readonly isRepeatable: boolean;

  private constructor(names: readonly string[], isRepeatable = false) {
    this.names = names;
    this.isRepeatable = isRepeatable;
  }

  /** A capture may come back as a decision, under another number: what happened stays the same. */
  static fine({ xh, jdsbh, hphm, wfsj, wfxw }: TraffRecord): Purchase {
    const names = [`offence ${hphm} ${wfsj} ${wfxw}`];
    if (xh?.trim()) names.push(`capture ${xh}`);
    if (jdsbh?.trim()) names.push(`decision ${jdsbh}`);
    return new Purchase(names);
  }

  static topUp({ userNo }: EtcSummary): Purchase {
    return new Purchase([`top-up ${userNo}`], true);
  }

  static yearlyTicket({ userNo }: EtcSummary): Purchase {
    return new Purchase([`ticket ${userNo}`]);
  }

  /** One of a taxi's bills, or all of them. */
  static yearlyBills({ userNo }: EtcSummary, bills: readonly EtcBill[]): Purchase {
    return new Purchase(bills.map(({ year }) => `bill ${userNo} ${year}`));
  }

  /** There is one mirror for a phone number, and one for a plate. */
  static preorder({ phone, hphm }: PreordersQueryResponse): Purchase {
    return new Purchase([`mirror ${phone}`, `mirror ${hphm}`]);
  }

  static trial({ productCode }: MobilePayRequest): Purchase {
    return new Purchase([`trial ${productCode}`], true);
  }
}
