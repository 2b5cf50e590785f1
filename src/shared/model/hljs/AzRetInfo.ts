import { nullableInt, record, text } from '../../rpc/record';

/** The shop that a typed number stands for. */
export class AzRetInfo extends record('com.kavru.mobile.shared.model.hljs.AzRetInfo/3193854897', {
  name: text,
  latitude: text,
  longitude: text,
  /** -1: no shop has this number. */
  result: nullableInt,
}) {}
