import { nullableInt, record, text } from '../../rpc/record';
import { UUser } from '../UUser';

/** The answer to a login through the chat app. Without a user, the phone number has to be verified first. */
export class WeiXinLoginResponse extends record('com.kavru.mobile.shared.model.weixin.WeiXinLoginResponse/2676746881', {
  accessToken: text,
  loginChannel: text,
  unread3: nullableInt,
  user: () => UUser,
}) {}
