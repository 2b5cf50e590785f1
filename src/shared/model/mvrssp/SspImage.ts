import { nullableDouble, nullableInt, nullableLong, record, text } from '../../rpc/record';

/** A snapshot of the mirror, first form. */
export class SspImage extends record('com.kavru.mobile.shared.model.mvrssp.SspImage/2107261494', {
  unreadBase1: text,
  unreadBase2: nullableInt,
  unreadBase3: nullableDouble,
  unreadBase4: nullableDouble,
  uuid: text,
  unreadBase6: text,
  unreadBase7: nullableInt,
  unreadBase8: text,
  unreadBase9: text,
  unreadBase10: nullableLong,
  unreadBase11: text,
}) {}
