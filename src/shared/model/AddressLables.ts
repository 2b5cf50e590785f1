import { double, nullableInt, record, text } from '../rpc/record';

/** A place where offences are handled. */
export class AddressLables extends record('com.kavru.mobile.shared.model.AddressLables/2070386691', {
  address: text,
  unread2: nullableInt,
  maplatitude: double,
  maplongitude: double,
  unread5: double,
  unread6: double,
  unread7: text,
  title: text,
  unread9: text,
}) {}
