import { EtcCarType } from '../../src/shared/_enum/EtcCarType';
import { EtcPayType } from '../../src/shared/_enum/EtcPayType';
import { EtcBill } from '../../src/shared/model/EtcBill';
import { EtcDetail } from '../../src/shared/model/EtcDetail';
import { EtcQueryBillResp } from '../../src/shared/model/EtcQueryBillResp';
import { EtcSummary } from '../../src/shared/model/EtcSummary';
import { DateUtil } from '../../src/shared/util/DateUtil';
import { inYears } from '../time';

const yearsAgo = (years: number) => DateUtil.format('yyyy', inYears(-years, new Date()));

/** The toll accounts: a family car that pays by the trip or the year, and a taxi that owes three years. */
export const createTollAccounts = (): EtcQueryBillResp[] => [
  new EtcQueryBillResp({
    summary: new EtcSummary({
      plateNo: '奥A12345',
      ownerName: '陆知远',
      userNo: '0731000412',
      obu: '4307310004125518',
      cardType: EtcCarType.二类车.code,
      amountA: 210000,
      amountB: 3200,
      amountC: 8600,
      amountD: 160,
      perUseAllowed: true,
      yearlyTicketAllowed: true,
    }),
    detail: new EtcDetail(),
  }),
  new EtcQueryBillResp({
    summary: new EtcSummary({
      plateNo: '奥A90817',
      ownerName: '何景澄',
      userNo: '0731000977',
      obu: '4307310009773016',
      cardType: EtcCarType.T类车.code,
    }),
    detail: new EtcDetail({
      bills: [
        new EtcBill({ year: yearsAgo(0), yearlyTicket: 50000, lateFee: 0, amountDue: 50000 }),
        new EtcBill({ year: yearsAgo(2), yearlyTicket: 50000, lateFee: 7250, amountDue: 57250 }),
        new EtcBill({ year: yearsAgo(1), yearlyTicket: 50000, lateFee: 3600, amountDue: 53600 }),
      ],
    }),
  }),
];

/** Books a payment of the kind, a code of `EtcPayType`; false when the amount is not what is owed. */
export function payToll({ summary, detail }: EtcQueryBillResp, kind: number, fen: number): boolean {
  if (kind === EtcPayType.按次缴纳预存.code) {
    summary!.amountC += fen;
  } else if (kind === EtcPayType.购买年优惠票.code) {
    if (!summary!.yearlyTicketAllowed || fen !== summary!.amountToPay()) return false;
    Object.assign(summary!, { amountB: 0, amountC: 0, amountD: 0, yearlyTicketAllowed: false });
  } else {
    // An order doesn't name its years: it pays the oldest ones.
    const open = [...detail!.bills!].sort((a, b) => Number(a.year) - Number(b.year));
    let rest = fen;
    while (rest > 0 && open.length) rest -= open.shift()!.amountDue;
    if (rest) return false;
    detail!.bills = open;
  }
  return true;
}
