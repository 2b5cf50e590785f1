import { record, text } from '../rpc/record';

/** A past violation. They come in groups of one kind of behaviour. */
export class WfxwDetailInfo extends record('com.kavru.mobile.shared.model.WfxwDetailInfo/2181727057', {
  /** The serial number of a camera capture, else the decision's; its first four characters are the area. */
  number: text,
  handlingTime: text,
  /** Yuan. */
  fine: text,
  plateNo: text,
  /** A code of `Hpzl`. */
  plateType: text,
  /** The behaviour that the group is about; its explanation is asked for by this name. */
  groupName: text,
  place: text,
  points: text,
  /** A code of `WflxEnum`; it may have blanks around it. */
  recordKind: text,
  /** What was done: its description. */
  summary: text,
  /** yyyy-MM-dd HH:mm:ss */
  time: text,
  behaviourCode: text,
}) {}
