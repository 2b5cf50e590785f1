/*
 * Checks how the JSON detail of a payment becomes an amount and captioned lines, which depend on
 * the kind of business; what can't be read shows as a dash.
 */
import { expect, test } from 'vitest';
import { describe } from '../../../src/client/user/business/transaction';
import { VOlinePay } from '../../../src/shared/VOlinePay';

const fine = { Hphm: '奥A12345', Hpzl: '02', Wfxw: '1039', Wfxwmc: '违停', Wfdz: '中山路', Wfsj: '昨天', Wfjfs: 3 };
const fineLines =
  '车牌号码 奥A12345, 车牌类型 小型汽车, 违法行为 (1039)违停, 违法地点 中山路, 违法日期 昨天, 违法计分 3';
const order = { Xm: '陆', PhoneNo: '138', Hphm: '奥A1' };

test.for([
  ['车辆违法', { ...fine, Amount: '900', Znj: '100' }, '9.00', `${fineLines}, 滞纳金 1.00元, 违法金额 8.00元`],
  ['驾驶证', { ...fine, Amount: 7, Znj: null }, '0.07', `${fineLines}, 违法金额 0.07元`],
  ['ETC缴费', { Amount: '125', Hpzl: '99' }, '1.25', '车牌类型 99, 缴纳金额 1.25元'],
  ['预购Movra后视镜', { ...order, Amount: '150' }, '1.5元', '姓名 陆, 手机号码 138, 车牌号码 奥A1'],
  ['ETC缴费', { Amount: '125', Hpzl: '16' }, '1.25', '车牌类型 教练汽车, 缴纳金额 1.25元'],
  ['ETC', { Amount: '1.5' }, '-', '车牌类型 -, 缴纳金额 -'],
  ['ETC', '{broken', '-', '车牌类型 -, 缴纳金额 -'],
] as const)('%s with %j', ([businessName, given, amount, lines]) => {
  // Text is passed on as it is, so that the broken JSON reaches the parser.
  const detail = typeof given === 'string' ? given : JSON.stringify(given);
  const shown = describe(new VOlinePay({ businessName, detail }));
  // Amounts are in fen and include the late fee: 900 with a fee of 100 shows 9.00 paid and a fine
  // of 8.00. Half a fen is no amount.
  expect([shown.amount, shown.lines.map((line) => line.join(' ')).join(', ')]).toEqual([amount, lines]);
});
