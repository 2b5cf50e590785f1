import { date, nullableInt, record, text } from '../rpc/record';

/** An advice that the user wrote to the police. */
export class UadviseComment extends record('com.kavru.mobile.shared.model.UadviseComment/3853332128', {
  adviseId: nullableInt,
  /** The ids of related advices. */
  adviseIds: text,
  adviseText: text,
  adviseTime: date,
  /** A code of `ServiceInfo`. */
  serviceType: text,
  showStatus: nullableInt,
  source: text,
  status: nullableInt,
  userId: nullableInt,
}) {
  /** An advice that the server has not numbered yet equals no other. */
  equals(other: UadviseComment): boolean {
    return this.adviseId !== null && this.adviseId === other.adviseId;
  }
}
