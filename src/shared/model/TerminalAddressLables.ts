import { double, record, text } from '../rpc/record';

/** A place on the map: the server may send it, no screen reads it. */
export class TerminalAddressLables extends record('com.kavru.mobile.shared.model.TerminalAddressLables/2620315130', {
  unread1: text,
  unread2: double,
  unread3: double,
  unread4: text,
  unread5: text,
}) {}
