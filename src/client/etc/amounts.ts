import type { EtcBill } from '../../shared/model/EtcBill';
import type { EtcSummary } from '../../shared/model/EtcSummary';
import { MoneyUtil } from '../../shared/util/MoneyUtil';
import { StringUtil } from '../core/util/StringUtil';

const leastTopUp = 20_000;
/** An order's amount travels in 32 bits. */
const mostFen = 2 ** 31 - 1;

export const noBillsText = '该车辆未有代缴记录';

export const yuan = (fen: number) => `￥${MoneyUtil.formatFenAsYuan(fen)}`;

export const totalOf = (bills: readonly EtcBill[]) => bills.reduce((sum, { amountDue }) => sum + amountDue, 0);

/** How the account stands, as labels with their values. */
export const balanceLines = ({ amountB, amountC, amountD }: EtcSummary): [string, string][] => [
  ['欠费金额', yuan(amountB)],
  ['滞纳金', yuan(amountD)],
  ['账户余额', yuan(amountC)],
];

/** The fen of a typed top-up, or the text that says what is wrong with it. */
export function readTopUp(typed: string): number | string {
  if (StringUtil.isEmpty(typed)) return '请输入金额';
  const fen = MoneyUtil.isValidAmount(typed) ? MoneyUtil.yuanToFen(typed) : null;
  if (fen === null || fen > mostFen) return '请输入正确的金额';
  return fen < leastTopUp ? '单次充值金额不能小于200' : fen;
}
