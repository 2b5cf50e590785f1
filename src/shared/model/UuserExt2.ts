import type { UPushMessage } from './UPushMessage';

/** What the app keeps about the logged-in user beside the account. */
export class UuserExt2 {
  /** Unread replies to the user's advices: they are shown apart from the other messages. */
  yjhfMessages: UPushMessage[] = [];
}
