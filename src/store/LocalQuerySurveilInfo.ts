import { isMovraEdition, MobileConstants_ } from '../settings';
import { TraffRecordV2 } from '../shared/model/TraffRecordsV2';
import { codec, date, int, leftOut, list, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

const traffRecord = codec(TraffRecordV2, {
  cljg: string,
  cljgmc: string,
  clsj: string,
  custom: string,
  dabh: string,
  dsr: string,
  fkje: string,
  fltw: string,
  fxjg: string,
  fxjgmc: string,
  hphm: string,
  hpzl: string,
  jdsbh: string,
  jkfs: string,
  jszh: string,
  paytranscode: string,
  wfdd: string,
  wfdz: string,
  wfgd: string,
  wfjfs: string,
  wflx: string,
  wfsj: string,
  wfxw: string,
  wfxwmc: string,
  xh: string,
  xxly: string,
  znj: string,
  zqmj: string,
  day: leftOut,
});

/** The last fines of the user's own vehicle: the mirror's edition shows them at once, while it asks the server again. */
export class LocalQuerySurveilInfo extends JSONSerializableBean({
  /** When the server answered. */
  cxrq: date,
  /** Fines and late fees in fen. */
  fkje: int,
  /** Points that a decision has not charged yet. */
  wfjf: int,
  /** How many violations there are. */
  wzcs: int,
  lastModified: date,
  traffList: list(traffRecord),
}) {}

const infoStore = (userId: number | null) =>
  store(LocalQuerySurveilInfo, 'LocalQuerySurveilInfo').of({
    appSource: MobileConstants_.appName,
    userId: String(userId),
  });

/** Other editions keep nothing. */
export const loadLocalQuerySurveilInfo = (userId: number | null) => (isMovraEdition ? infoStore(userId).load() : null);

export function saveLocalQuerySurveilInfo(record: LocalQuerySurveilInfo, userId: number | null): void {
  if (isMovraEdition) infoStore(userId).save(record);
}
