import { BusinessPicType } from '../../../shared/_enum/BusinessPicType';
import { PlainHpzl } from '../../../shared/_enum/Hpzl';
import { DateUtil } from '../../../shared/util/DateUtil';
import { MoneyUtil } from '../../../shared/util/MoneyUtil';
import type { VOlinePay } from '../../../shared/VOlinePay';
import { CoreUtil } from '../../core/util/CoreUtil';

/* What a transaction says, as the list and the detail show it. */

type Outcome = 'paid' | 'confirming' | 'failed';
type Line = readonly [label: string, value: string];

const outcomes = new Map<string | null, Outcome>([
  ['00', 'paid'],
  ['90', 'confirming'],
  ['92', 'confirming'],
  ['10', 'failed'],
  ['13', 'failed'],
]);

/** Stands for what a record doesn't say. */
const unknown = '-';

export const outcomeOf = ({ status }: VOlinePay) => outcomes.get(status);

export const timeOf = ({ tradeTime }: VOlinePay) => (tradeTime ? DateUtil.formatDateTime(tradeTime) : unknown);

/** In yuan, with two decimals. */
export const amountOf = (record: VOlinePay) => yuan(fen(detailOf(record).Amount));

/** The amount as the detail shows it, and the lines that this kind of business has. */
export function describe(record: VOlinePay): { amount: string; lines: Line[] } {
  const { Amount, Hphm, Hpzl: typeCode, Wfxw, Wfxwmc = '', Wfdz, Wfsj, Wfjfs, Znj, Xm, PhoneNo } = detailOf(record);
  const [total, lateFee] = [fen(Amount), fen(Znj)];
  const plateType = line('车牌类型', PlainHpzl.fromCode(typeCode)?.name ?? typeCode);
  const plate = line('车牌号码', Hphm);
  if (record.businessName?.startsWith('ETC')) {
    return { amount: yuan(total), lines: [plateType, moneyLine('缴纳金额', total)] };
  }
  if (record.businessName === BusinessPicType.预购Movra后视镜.name) {
    const amount = total === null ? unknown : `${total / 100}元`;
    return { amount, lines: [line('姓名', Xm), line('手机号码', PhoneNo), plate] };
  }
  const lines = [
    plate,
    plateType,
    line('违法行为', Wfxw ? `(${Wfxw})${Wfxwmc}` : Wfxwmc),
    line('违法地点', Wfdz),
    line('违法日期', Wfsj),
    line('违法计分', Wfjfs),
    ...(lateFee === null ? [] : [moneyLine('滞纳金', lateFee)]),
    moneyLine('违法金额', total === null ? null : total - (lateFee ?? 0)),
  ];
  return { amount: yuan(total), lines };
}

/** A detail that can't be read says nothing: the record is still shown, and can be deleted. */
function detailOf({ detail }: VOlinePay): Partial<Record<string, string>> {
  try {
    const members = [...CoreUtil.jsonToMap(detail ?? '', false)].filter(([, json]) => json !== 'null');
    return Object.fromEntries(members.map(([name, json]) => [name, json.replaceAll('"', '')]));
  } catch {
    return {};
  }
}

const fen = (text = '') => (/^-?\d{1,15}$/.test(text) ? Number(text) : null);
const yuan = (amount: number | null) => (amount === null ? unknown : MoneyUtil.formatFenAsYuan(amount));
const line = (label: string, value: string | undefined): Line => [label, value || unknown];
const moneyLine = (label: string, amount: number | null) => line(label, amount === null ? '' : `${yuan(amount)}元`);
