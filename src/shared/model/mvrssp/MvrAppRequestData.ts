import { any, bool, int, nullableLong, record, text } from '../../rpc/record';

/** Asks for the mirror's photos, or to delete one. */
export class MvrAppRequestData extends record('com.kavru.mobile.shared.model.mvrssp.MvrAppRequestData/3456459376', {
  unset1: text,
  /** The time of the newest or oldest photo at hand, yyyyMMddHHmmss: the reply goes on from there. */
  startTime: text,
  newer: bool,
  photoId: text,
  unset5: any,
  /** A number of `photoRequest`. */
  type: int,
  userId: nullableLong,
}) {}

export const photoRequest = { list: 505, delete: 503 } as const;
