import { EtcCarType } from '../../src/shared/_enum/EtcCarType';
import { EtcBill } from '../../src/shared/model/EtcBill';
import { EtcDetail } from '../../src/shared/model/EtcDetail';
import { EtcQueryBillResp } from '../../src/shared/model/EtcQueryBillResp';
import { EtcSummary } from '../../src/shared/model/EtcSummary';
import { DateUtil } from '../../src/shared/util/DateUtil';
import { inYears } from '../time';

const yearsAgo = (years: number) => DateUtil.format('yyyy', inYears(-years, new Date()));

/** The toll accounts: a family car that pays by the trip or the year, and a taxi that owes two years. */
export const createTollAccounts = (): EtcQueryBillResp[] => [
  new EtcQueryBillResp({
    summary: new EtcSummary({
      plateNo: '奥A12345',
      ownerName: '陆知远',
      userNo: '0731000412',
      obu: '4307310004125518',
      cardType: EtcCarType.二类车.code,
      amountA: 98000,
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
        new EtcBill({ year: yearsAgo(1), yearlyTicket: 120000, lateFee: 3600, amountDue: 123600 }),
        new EtcBill({ year: yearsAgo(0), yearlyTicket: 120000, lateFee: 0, amountDue: 120000 }),
      ],
    }),
  }),
];
