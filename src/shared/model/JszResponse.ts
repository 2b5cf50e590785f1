import { int, record, text } from '../rpc/record';

/** A driving licence. */
export class JszResponse extends record('com.kavru.mobile.shared.model.JszResponse/3397382904', {
  /** The date of first issue, yyyy-MM-dd: on its day the points start anew each year. */
  cclzrq: text,
  /** The archive number. */
  dabh: text,
  /** The telephone number. */
  dh: text,
  /** The issuing agency. */
  fzjg: text,
  /** The points charged so far. */
  ljjf: int,
  /** Contact details. */
  lxfs: text,
  /** The licence number, which is the holder's identity number. */
  sfzmhm: text,
  /** The holder's name. */
  xm: text,
  /** Start and end of validity. */
  yxqs: text,
  yxqz: text,
  /** The permitted vehicle classes. */
  zjcx: text,
  /** The address, then its district's code. */
  zsxxdz: text,
  zsxzqh: text,
}) {}
