import { QuerySurveilRequest } from '../shared/model/QuerySurveilRequest';
import { date, int, plainBoolean, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

/** The last query for a vehicle's violations, to fill the form again. There is one for the whole phone. */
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

/** Who made that query; nobody for a guest. The query's own item has no key for it. */
export class LastQueryOwner extends JSONSerializableBean({ userid: int }) {}

export const lastQueryOwnerStore = store(LastQueryOwner, 'LastQueryOwner');
