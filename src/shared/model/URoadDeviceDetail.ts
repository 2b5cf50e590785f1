import { record, text } from '../rpc/record';

/** One camera of a saved road. */
export class URoadDeviceDetail extends record('com.kavru.mobile.shared.model.URoadDeviceDetail/4076091582', {
  address: text,
  district: text,
  ipaddress: text,
  pointKey: text,
  /** The camera's channel, counted from 1; requests count from 0. */
  sourcepath: text,
  title: text,
}) {}
