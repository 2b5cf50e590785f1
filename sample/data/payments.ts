/*
 * Makes a driver's payment list out of two sources: the settled fines passed in and a constant
 * table of other purchases. `createPayments` merges them, sorts them from newest to oldest, and
 * only then fills in order numbers and missing states. The list thus follows the fines it is
 * given.
 */
import { BusinessPicType } from '../../src/shared/_enum/BusinessPicType';
import { VOlinePay } from '../../src/shared/VOlinePay';
import { daysAgo } from '../time';
import { detailOf, type Fine } from './fines';

/** The states of a payment in the user's list. */
export const paymentStatus = { paid: '00', confirming: '90', failed: '10' } as const;

const { 车辆违法, 驾驶证, 学习减分, 预购Movra后视镜, ETC } = BusinessPicType;
const toll = (Amount: string) => ({ Amount, Hphm: '奥A12345', Hpzl: '02' });
const order = { Amount: '9900', Xm: '陆知远', PhoneNo: '13800000000', Hphm: '奥A12345' };

/**
 * Days back from now; the time of day is 11:24 for each. The same order stands here twice, failed
 * 63 days ago and paid a day later.
 */
const others: [days: number, businessName: string, status: string, detail: Record<string, string>][] = [
  [1, ETC.name, paymentStatus.confirming, toll('20000')],
  [62, 预购Movra后视镜.name, paymentStatus.paid, order],
  [63, 预购Movra后视镜.name, paymentStatus.failed, order],
  [128, ETC.name, paymentStatus.paid, toll('30000')],
  [410, ETC.name, paymentStatus.paid, toll('98000')],
];

/** What a driver has paid: every fine that is settled by now, and a few other things. */
export function createPayments(fines: readonly Fine[], driver: string): VOlinePay[] {
  // The index used below counts settled fines of this driver, not positions in `fines`.
  const settled = fines.filter((fine) => fine.isSettled && fine.driver === driver);
  const payments = [
    ...settled.map((fine, at) => {
      // Kind "1" is tested first. Of the rest, the second settled fine is booked under 学习减分, so
      // that this name occurs in the list too.
      const businessName = fine.kind === '1' ? 驾驶证 : at === 1 ? 学习减分 : 车辆违法;
      // Paid 26 hours after the offence: one from Monday 08:00 is paid on Tuesday at 10:00.
      const tradeTime = new Date(fine.time.getTime() + 26 * 3_600_000);
      return new VOlinePay({ businessName: businessName.name, tradeTime, detail: JSON.stringify(detailOf(fine)) });
    }),
    ...others.map(([days, businessName, status, detail]) => {
      const tradeTime = daysAgo(days, '11:24');
      return new VOlinePay({ businessName, tradeTime, status, detail: JSON.stringify(detail) });
    }),
  ];
  // Has to come before the numbering, so that newer payments get higher numbers: the newest is
  // LNVK20260000, the next LNVK20259963.
  payments.sort((a, b) => Number(b.tradeTime) - Number(a.tradeTime));
  payments.forEach((payment, at) => {
    payment.orderNo = `LNVK${20260000 - at * 37}`;
    // Fills in the payments made from fines, which were created without a status. Those from
    // `others` keep their own.
    payment.status ??= paymentStatus.paid;
  });
  return payments;
}
