import { date, int, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

/** What the home screen's card tells of the user's vehicle and licence. */
export class CarAndJszInfo extends JSONSerializableBean({
  /** The points charged to the licence. */
  ljjf: int,
  /** How many violations the last query found. */
  wfCount: int,
  clsbdh: string,
  hphm: string,
  /** The licence number that the licence's figures belong to. */
  jsz: string,
  jszcclzrq: string,
  jszyxqs: string,
  phoneNo: string,
  /** The licence holder's name. */
  xm: string,
  /** When the vehicle's inspection is due, yyyy-MM-dd HH:mm:ss. */
  yxqz: string,
  lastModified: date,
  queryHphmDate: date,
  queryJszDate: date,
}) {}

export const carAndJszStore = (phoneNo: string | null) =>
  store(CarAndJszInfo, 'CarAndJszInfo').of({ phoneNo }, CarAndJszInfo);
