import { isCapture, isPenalised, numberOf, type TraffRecord, WflxEnum } from '../../shared/model/TraffRecords';
import { isRealNameVerified } from '../core/session/isRealNameVerified';
import { StringUtil } from '../core/util/StringUtil';

/** In fen. */
const highestStudyFine = 20_000;
const mostStudyPoints = 3;
const unsupported = '不支持办理?';

/** Why a violation can't be handled in the app; null when it can. */
export const refusalOf = (record: TraffRecord) => (isSupported(record) ? null : unsupported);

/** The same for the points study, which takes the points of a violation away. */
export function studyRefusalOf(record: TraffRecord): string | null {
  const points = numberOf(record.wfjfs);
  if (!isSupported(record)) return unsupported;
  if (isPenalised(record)) return '现场单交通违法，不支持减分办理';
  if (points > mostStudyPoints) return '超过3分，不支持减分办理';
  if (StringUtil.isNotEmpty(record.wfjfs) && points === 0) return '不扣分，不支持减分办理';
  return numberOf(record.fkje) > highestStudyFine ? '金额大于200，不支持减分办理' : null;
}

/** Points without a fine are charged only to somebody whom the police know by name. */
function isSupported(record: TraffRecord): boolean {
  if (record.wflx === WflxEnum.非现场违法事实_罚金为零.code)
    return isRealNameVerified() || numberOf(record.wfjfs) === 0;
  return isPenalised(record) || isCapture(record);
}
