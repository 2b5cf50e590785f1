import { date, list, record, text } from '../rpc/record';
import { JszResponse } from './JszResponse';
import { TraffRecordV2 } from './TraffRecordsV2';

/** The violations of a vehicle. */
export class QuerySurveilResponseV2 extends record('com.kavru.mobile.shared.model.QuerySurveilResponseV2/126992453', {
  /** The vehicle type's code. */
  cllx: text,
  /** How recent the server's data is. */
  cxsj: date,
  /** Shown in place of an empty list. */
  emptyMessage: text,
  unread4: text,
  unread5: text,
  jszResponse: () => JszResponse,
  traffRecords: list(() => TraffRecordV2),
  /** When the vehicle's inspection is due, yyyy-MM-dd HH:mm:ss. */
  yxqz: text,
}) {
  constructor(values?: Partial<QuerySurveilResponseV2>) {
    super({ cxsj: new Date(), ...values });
  }
}
