import type { TraffRecord } from '../../shared/model/TraffRecords';
import type { WfxwDetailInfo } from '../../shared/model/WfxwDetailInfo';
import { MoneyUtil } from '../../shared/util/MoneyUtil';
import { StringUtil } from '../core/util/StringUtil';
import { behaviourOf, isDecided, type Line, orDash, shortLines } from '../traff/common/violationLines';

type MaybeText = string | null;

/** A violation as the lists tell it. */
export interface ViolationTexts {
  readonly fine: string;
  /** The points; the late fee once a decision has charged them. */
  readonly charge: string;
  readonly time: string;
  /** The one line of a folded row. */
  readonly summary: string;
  readonly details: readonly Line[];
}

/** One damaged amount must not cost the user the whole list. */
const amountText = (format: (fen: string) => string) => (fen: MaybeText) =>
  /^\d+$/.test(fen ?? '') ? format(fen!) : '-';
export const wholeYuan = amountText(MoneyUtil.formatFenAsWholeYuan);
export const exactYuan = amountText(MoneyUtil.formatFenAsYuan);

export function textsOfRecord(record: TraffRecord, isLicence: boolean, isFirst: boolean): ViolationTexts {
  const { hphm, fkje, znj, wfjfs, wfsj, wfdz } = record;
  // Those of a licence are told apart by their vehicles.
  const vehicle = isLicence && hphm;
  return {
    fine: `罚￥${wholeYuan(fkje)}`,
    charge: isDecided(record, isLicence) ? `滞纳金￥${wholeYuan(znj)}` : `扣${orDash(wfjfs)}分`,
    time: shortTime(wfsj),
    summary: [vehicle, wfdz, behaviourOf(record)].filter(Boolean).join(' · '),
    details: shortLines(record, isLicence, isFirst),
  };
}

export function textsOfHistory(info: WfxwDetailInfo): ViolationTexts {
  const behaviour = `(${info.behaviourCode})${orDash(info.summary)}`;
  return {
    fine: `罚￥${orDash(info.fine)}`,
    charge: `扣${orDash(info.points)}分`,
    time: shortTime(info.time),
    summary: [info.place, behaviour].filter(Boolean).join(' · '),
    details: [
      ['地点:', info.place],
      ['行为:', behaviour],
    ],
  };
}

/** "2015-03-08 14:25:00" gives "15-03-08 14:25". */
const shortTime = (time: MaybeText) => StringUtil.truncateTo16(time ?? '').slice(2);
