import { date, record, text } from '../rpc/record';
import { JszResponse } from './JszResponse';
import { QueryViolationResponse } from './QueryViolationResponse';

/** The older answer to a vehicle query: the app reads only the violations. */
export class QuerySurveilResponse extends record(
  'com.kavru.mobile.shared.model.QuerySurveilResponse/3994616674',
  {
    unread1: text,
    unread2: date,
    unread3: text,
    unread4: text,
    unread5: text,
    unread6: () => JszResponse,
    unread7: text,
  },
  QueryViolationResponse,
) {
  constructor(values?: Partial<QuerySurveilResponse>) {
    super({ unread2: new Date(), ...values });
  }
}
