import { any, record, text } from '../rpc/record';

/** The server knows this request; the app never sends it. */
export class NewServiceInfoRequest extends record('com.kavru.mobile.shared.model.NewServiceInfoRequest/3838102938', {
  unset1: any,
  unset2: any,
  unset3: any,
  unset4: text,
  unset5: text,
  unset6: any,
  unset7: text,
  unset8: any,
  unset9: any,
  unset10: text,
  unset11: any,
  unset12: text,
  unset13: any,
}) {}
