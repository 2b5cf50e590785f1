import { JBStatus } from '../../_enum/JBStatus';
import { date, nullableLong, record, text } from '../../rpc/record';

/** A report of illegal parking that the user made. */
export class Ssprecord extends record('com.kavru.mobile.shared.model.ssp.Ssprecord/3509008494', {
  carNum: text,
  gatherTime: text,
  id: nullableLong,
  lastModified: date,
  offer: text,
  photoLoc1: nullableLong,
  photoid1: nullableLong,
  photoid2: nullableLong,
  photoid3: nullableLong,
  rname: text,
  rparentid: text,
  type: text,
  typename: text,
}) {
  /** The state with its colour; for some states also the reason, or what was granted. */
  state() {
    const typename = this.typename ?? '';
    const [first, reason] = typename.split('，');
    const hasDetail = reason !== undefined && ['2', '3', '4', '5'].includes(this.type ?? '');
    const text = hasDetail ? first : typename;
    return {
      text,
      colour: JBStatus.values.filter(({ name }) => text.includes(name)).at(-1)?.colour,
      detail: hasDetail ? (this.type === '5' ? this.offer : reason) : null,
    };
  }
}
