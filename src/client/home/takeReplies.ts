import { HandlerUtil } from '../core/HandlerUtil';
import { MySession } from '../core/MySession';

/** Replies to the user's advices are shown with the advices. */
export function takeReplies(): void {
  const { loginUser } = MySession;
  for (const messages of [loginUser?.unreadMessages, loginUser?.readMessages]) {
    if (messages) HandlerUtil.extractYjhfMessages(messages);
  }
}
