import { bool, date, record, text } from '../rpc/record';

/** Asks for the violations of a vehicle, or registers one. The last one is kept on the phone. */
export class QuerySurveilRequest extends record('com.kavru.mobile.shared.model.QuerySurveilRequest/51198903', {
  /** The city's name, only when the user's own vehicle is registered. */
  Ciyt: text,
  /** The app's name, only when a vehicle is registered. */
  MobileSource: text,
  MobileVersion: text,
  /** The vehicle's first registration, yyyy-MM-dd. */
  ccdjrq: text,
  /** The vehicle identification number. */
  clsbdh: text,
  /** The vehicle belongs to the user's own or is to be collected. */
  collect: bool,
  /** Asked from a form or from a list of vehicles. */
  enter: bool,
  /** The plate number, then the plate type, a code of `Hpzl`. */
  hphm: text,
  hpzl: text,
  lastModified: date,
  /** The code that the user typed from a picture. */
  validatecode: text,
}) {}
