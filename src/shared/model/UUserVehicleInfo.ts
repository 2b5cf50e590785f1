import { nullableInt, record, text } from '../rpc/record';

/** A vehicle of the user's account. */
export class UUserVehicleInfo extends record('com.kavru.mobile.shared.model.UUserVehicleInfo/2485637863', {
  /** The vehicle's first registration; begins with yyyy-MM-dd. */
  ccdjrq: text,
  unread2: text,
  /** The vehicle identification number. */
  clsbdh: text,
  unread4: text,
  /** The plate number, then the plate type, a code of `Hpzl`. */
  hphm: text,
  hpzl: text,
  id: nullableInt,
  unread8: text,
  /** The licence number of the vehicle's owner. */
  jszh: text,
  /** What the vehicle's mirror is asked for its position with. */
  mirrorKey: nullableInt,
  unread11: nullableInt,
}) {}
