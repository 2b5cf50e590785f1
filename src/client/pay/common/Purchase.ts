import type { EtcBill } from '../../../shared/model/EtcBill';
import type { EtcSummary } from '../../../shared/model/EtcSummary';
import type { MobilePayRequest } from '../../../shared/model/pay/MobilePayRequest';
import type { PreordersQueryResponse } from '../../../shared/model/preorders/PreordersQueryResponse';
import { isCapture, type TraffRecord } from '../../../shared/model/TraffRecords';

/**
 * What an order pays for. Two orders are for the same thing when they share a name. Card, amount and business
 * code are no part of a name: the same fine may come again with another card, a late fee or through the study.
 */
export interface Purchase {
  readonly names: readonly string[];
  /** Once it is known to be paid, the next one is another thing. */
  readonly isRepeatable?: boolean;
  /** The next year's is another thing, of the same name. */
  readonly isYearly?: boolean;
  /** The day for which the amount holds, yyyy-MM-dd: the late fee grows overnight. */
  readonly day?: string;
}

export const Purchase = {
  /** A capture may come back as a decision, under another number: what happened stays the same. */
  fine(record: TraffRecord): Purchase {
    const { xh, jdsbh, hphm, wfsj, wfxw, day } = record;
    const names: string[] = [];
    if (xh?.trim()) names.push(`capture ${xh}`);
    if (jdsbh?.trim()) names.push(`decision ${jdsbh}`);
    // Not every record says what happened: two that don't would get the same name, and pass for one fine.
    if (!names.length || (hphm && wfsj && wfxw)) names.push(`offence ${hphm} ${wfsj} ${wfxw}`);
    return isCapture(record) ? { names } : { names, day };
  },

  topUp: ({ userNo }: EtcSummary): Purchase => ({ names: [`top-up ${userNo}`], isRepeatable: true }),

  yearlyTicket: ({ userNo }: EtcSummary): Purchase => ({ names: [`ticket ${userNo}`], isYearly: true }),

  /** One of a taxi's bills, or all of them. */
  yearlyBills: ({ userNo }: EtcSummary, bills: readonly EtcBill[]): Purchase => ({
    names: bills.map(({ year }) => `bill ${userNo} ${year}`),
  }),

  /** There is one mirror for a phone number, and one for a plate. */
  preorder: ({ phone, hphm }: PreordersQueryResponse): Purchase => ({ names: [`mirror ${phone}`, `mirror ${hphm}`] }),

  trial: ({ productCode }: MobilePayRequest): Purchase => ({ names: [`trial ${productCode}`], isRepeatable: true }),
};
