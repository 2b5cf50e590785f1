import { record, text } from '../rpc/record';
import { numberOf, TraffRecord } from './TraffRecords';

/**
 * The newer violation record. It has its own copy of nearly every field of the older one, and both
 * copies travel; the app reads the own ones and sends the others back as they came.
 */
export class TraffRecordV2 extends record(
  'com.kavru.mobile.shared.model.TraffRecordsV2$TraffRecordV2/1379457455',
  {
    cljg: text,
    cljgmc: text,
    clsj: text,
    custom: text,
    dabh: text,
    dsr: text,
    fkje: text,
    /** The legal basis. */
    fltw: text,
    fxjg: text,
    fxjgmc: text,
    hphm: text,
    hpzl: text,
    jdsbh: text,
    jkfs: text,
    jszh: text,
    paytranscode: text,
    wfdd: text,
    wfdz: text,
    /** The provision that was violated. */
    wfgd: text,
    wfjfs: text,
    wflx: text,
    wfsj: text,
    wfxw: text,
    wfxwmc: text,
    xh: text,
    xxly: text,
    znj: text,
    zqmj: text,
  },
  TraffRecord,
) {}

/** What a vehicle's violations come to, as its summary on the phone keeps it: points and yuan. */
export function totalsOf(records: readonly TraffRecordV2[]): { points: number; amount: number } {
  let points = 0;
  let fen = 0;
  for (const record of records) {
    // The points of a decision are on the licence already, and a capture has no late fee yet.
    if (record.xh?.trim()) {
      points += numberOf(record.wfjfs);
      fen += numberOf(record.fkje);
    } else {
      fen += record.payAmount();
    }
  }
  return { points, amount: fen / 100 };
}
