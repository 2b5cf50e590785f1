import { record, text } from '../rpc/record';

/** A kind of push message that the server knows, with the name to show. */
export class UPushType extends record('com.kavru.mobile.shared.model.UPushType/3429697735', {
  code: text,
  name: text,
}) {}
