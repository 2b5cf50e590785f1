import { list, nullableInt, record, text } from '../rpc/record';
import { DictData } from './DictData';

/** The entries to pick from. */
export class DictResponseData extends record('com.kavru.mobile.shared.model.DictResponseData/2020941666', {
  dicts: list(() => DictData),
  message: text,
  /** 0 success, -1 failure. */
  resultCode: nullableInt,
}) {}
