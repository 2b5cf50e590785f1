import { record, text } from '../rpc/record';

/** The key of a `Vehicle`. */
export class VehicleId extends record('com.kavru.mobile.shared.model.VehicleId/294897562', {
  unread1: text,
  unread2: text,
}) {}
