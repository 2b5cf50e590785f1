import type { TraffRecordV2 } from '../../shared/model/TraffRecordsV2';
import { DateUtil } from '../../shared/util/DateUtil';
import {
  LocalQuerySurveilInfo,
  loadLocalQuerySurveilInfo,
  saveLocalQuerySurveilInfo,
} from '../../store/LocalQuerySurveilInfo';
import { MySession } from '../core/MySession';
import { perUser } from '../core/session/perUser';
import type { Totals } from './ViolationList';

/** The vehicle's type is not stored with them: after a new start only the server knows it. */
const kept = perUser(() => ({ cllx: null as string | null }), 'lastViolations');

/** What the mirror's edition shows of a vehicle until the server has answered; other editions keep nothing. */
export const lastViolations = {
  /** As the server's reply had them, with its time. */
  of(hphm: string | null) {
    const { traffList = [], cxrq } = loadLocalQuerySurveilInfo(MySession.getUserId(true)) ?? {};
    for (const record of traffList) record.day = DateUtil.formatDate(cxrq ?? new Date(0));
    return { traffRecords: traffList.filter((record) => record.hphm === hphm), cxsj: cxrq, cllx: kept.cllx };
  },

  keep(traffList: TraffRecordV2[], { count, points, money }: Totals, cllx: string | null): void {
    kept.cllx = cllx;
    const info = { cxrq: new Date(), fkje: money, wfjf: points, wzcs: count, traffList };
    saveLocalQuerySurveilInfo(new LocalQuerySurveilInfo(info), MySession.getUserId(true));
  },

  forget(): void {
    saveLocalQuerySurveilInfo(new LocalQuerySurveilInfo(), MySession.getUserId(true));
  },
};
