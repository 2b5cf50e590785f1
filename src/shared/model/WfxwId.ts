import { record, text } from '../rpc/record';

/** A violation code within its area. */
export class WfxwId extends record('com.kavru.mobile.shared.model.WfxwId/3323927916', {
  area: text,
  wfxw: text,
}) {}
