import { PanelType } from '../../shared/_enum/PanelType';
import { numberOf, type TraffRecord, WflxEnum } from '../../shared/model/TraffRecords';
import { isRealNameVerified } from '../core/session/isRealNameVerified';
import { StringUtil } from '../core/util/StringUtil';
import { isPenalised } from './violationTexts';

/** In fen. */
const highestStudyFine = 20_000;
const mostStudyPoints = 3;

const { 已处罚的违法事实: penalised, 非现场违法事实: captured, 非现场违法事实_罚金为零: noFine } = WflxEnum;

/** Why a violation can't be handled in the app; null when it can. Of several reasons the last one is told. */
export function refusalOf(record: TraffRecord, panelKind: string): string | null {
  const reasons = panelKind === PanelType.学习减分.code ? studyReasons(record) : [];
  if (!isSupported(record)) reasons.push('不支持办理?');
  return reasons.at(-1) ?? null;
}

function studyReasons(record: TraffRecord): string[] {
  const points = numberOf(record.wfjfs);
  const reasons = [];
  if (numberOf(record.fkje) > highestStudyFine) reasons.push('金额大于200，不支持减分办理');
  if (StringUtil.isNotEmpty(record.wfjfs) && points === 0) reasons.push('不扣分，不支持减分办理');
  if (points > mostStudyPoints) reasons.push('超过3分，不支持减分办理');
  if (isPenalised(record)) reasons.push('现场单交通违法，不支持减分办理');
  return reasons;
}

/** Points without a fine are charged only to somebody whom the police know by name. */
function isSupported({ wflx, wfjfs }: TraffRecord): boolean {
  if (wflx === noFine.code) return isRealNameVerified() || numberOf(wfjfs) === 0;
  return wflx === penalised.code || wflx === captured.code;
}
