import { record, text } from '../rpc/record';

/** The key of a `Vehicle`. */
export class VehicleId extends record('com.kavru.mobile.shared.model.VehicleId/294897562', {
  unread1: text,
  unread2: text,
}) {
  equals(other: VehicleId): boolean {
    return this.unread1 === other.unread1 && this.unread2 === other.unread2;
  }
}
