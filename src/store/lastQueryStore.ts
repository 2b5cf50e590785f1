import { QuerySurveilRequest } from '../shared/model/QuerySurveilRequest';
import { date, plainBoolean, string } from './codec';
import { store } from './store';

/** The last query for a vehicle's violations, to fill the form again. All users of the phone share it. */
export const lastQueryStore = store(QuerySurveilRequest, 'QuerySurveilRequest', {
  collect: plainBoolean,
  enter: plainBoolean,
  ccdjrq: string,
  Ciyt: string,
  clsbdh: string,
  hphm: string,
  hpzl: string,
  MobileSource: string,
  MobileVersion: string,
  validatecode: string,
  lastModified: date,
});
