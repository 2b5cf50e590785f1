import { int, record, text } from '../rpc/record';
import { WfxwId } from './WfxwId';

/** An entry of the table of violation codes. */
export class Wfxw extends record('com.kavru.mobile.shared.model.Wfxw/1287316612', {
  /** The fine in yuan. */
  fkje: int,
  /** The legal basis of the penalty. */
  fltw: text,
  id: () => WfxwId,
  unread4: text,
  status: text,
  /** The regulation that was broken. */
  wfgd: text,
  /** Points. */
  wfjfs: int,
  /** What the violation is. */
  wfnr: text,
}) {}
