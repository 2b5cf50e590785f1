import { hashMap, nullableInt, record, text } from '../../rpc/record';

/** Which mirrors may be unbound, or how unbinding ended. */
export class UnbundResp extends record('com.kavru.mobile.shared.model.hljs.UnbundResp/173660889', {
  message: text,
  /** Activation codes, each with a code of `HljsStatus`. */
  data: hashMap(text),
  /** The number that a code of `UnbundResult` writes. */
  result: nullableInt,
}) {}
