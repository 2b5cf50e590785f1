import { nullableLong, record, text } from '../rpc/record';

/** An entry to pick, such as an insurance company. */
export class DictData extends record('com.kavru.mobile.shared.model.DictData/715275598', {
  unread1: text,
  unread2: nullableLong,
  name: text,
  unread4: text,
  value: text,
}) {}
