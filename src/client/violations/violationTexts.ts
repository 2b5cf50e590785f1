import { type TraffRecord, WflxEnum } from '../../shared/model/TraffRecords';
import type { WfxwDetailInfo } from '../../shared/model/WfxwDetailInfo';
import { MoneyUtil } from '../../shared/util/MoneyUtil';
import { StringUtil } from '../core/util/StringUtil';

type MaybeText = string | null;
export type Detail = readonly [caption: string, text: MaybeText];

/** A violation as the lists tell it. */
export interface ViolationTexts {
  readonly fine: string;
  /** The points; the late fee once a decision has charged them. */
  readonly charge: string;
  readonly time: string;
  /** The one line of a folded row. */
  readonly summary: string;
  readonly details: readonly Detail[];
}

const penalised = WflxEnum.已处罚的违法事实.code;
const captures: readonly MaybeText[] = [WflxEnum.非现场违法事实.code, WflxEnum.非现场违法事实_罚金为零.code];

export const orDash = (text: MaybeText) => (StringUtil.isEmpty(text) ? '-' : text);
/** One damaged amount must not cost the user the whole list. */
export const wholeYuan = (fen: MaybeText) => (/^\d+$/.test(fen ?? '') ? MoneyUtil.formatFenAsWholeYuan(fen!) : '-');

export const isPenalised = ({ wflx }: TraffRecord) => wflx === penalised;
export const isCapture = ({ wflx }: TraffRecord) => captures.includes(wflx);

/** Whether the violation stands on a licence already: it has a decision, and no photo to look at. */
export function isDecided(record: TraffRecord, isLicence: boolean): boolean {
  return isLicence || isPenalised(record) || StringUtil.isNotEmpty(record.jdsbh);
}

export function textsOfRecord(record: TraffRecord, isLicence: boolean, isFirst: boolean): ViolationTexts {
  const { hphm, fkje, znj, wfjfs, wfsj, wfdz } = record;
  // Those of a licence are told apart by their vehicles.
  const vehicle = isLicence && hphm;
  return {
    fine: `罚￥${wholeYuan(fkje)}`,
    charge: isDecided(record, isLicence) ? `滞纳金￥${wholeYuan(znj)}` : `扣${orDash(wfjfs)}分`,
    time: shortTime(wfsj),
    summary: [vehicle, wfdz, behaviourOf(record)].filter(Boolean).join(' · '),
    details: detailsOf(record, isLicence, isFirst),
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

export function detailsOf(record: TraffRecord, isLicence: boolean, isFirst: boolean): readonly Detail[] {
  const { jdsbh, hphm, wfdz, fxjgmc } = record;
  const decision: readonly Detail[] = [
    ['决定书号:', jdsbh],
    ['车牌:', hphm],
  ];
  return [
    ...(isDecided(record, isLicence) ? decision : []),
    ['地点:', wfdz],
    ['行为:', behaviourOf(record)],
    [isFound(record, isLicence, isFirst) ? '发现机关:' : '采集机关:', fxjgmc],
  ];
}

const behaviourOf = ({ wfxw, wfxwmc }: TraffRecord) => `(${wfxw})${orDash(wfxwmc)}`;

/** Officers find a violation, cameras collect it. Of the other kinds only the first one of a licence counts as found. */
function isFound(record: TraffRecord, isLicence: boolean, isFirst: boolean): boolean {
  return isPenalised(record) || (isFirst && isLicence && !isCapture(record));
}

/** "2015-03-08 14:25:00" gives "15-03-08 14:25". */
const shortTime = (time: MaybeText) => StringUtil.truncateTo16(time ?? '').slice(2);
