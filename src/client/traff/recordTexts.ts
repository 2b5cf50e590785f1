import { PlainHpzl } from '../../shared/_enum/Hpzl';
import type { AddressLables } from '../../shared/model/AddressLables';
import { MoneyUtil } from '../../shared/util/MoneyUtil';
import { StringUtil } from '../core/util/StringUtil';

/** An amount that the server leaves out is none; a damaged one must not cost the user the whole screen. */
export function yuanOf(fen: string | null): string {
  const digits = StringUtil.trimToEmpty(fen) || '0';
  return /^\d+$/.test(digits) ? MoneyUtil.formatFenAsYuan(digits) : '-';
}

/** Without the colour of the plate. */
export const plateTypeOf = (hpzl: string | null) => PlainHpzl.fromCode(hpzl)?.text ?? hpzl ?? '';

/** The server names some stations by the counter that handles violations there. */
export const stationName = ({ title }: AddressLables) => (title ?? '').replaceAll('违法处理窗口', '');
