import { ReadStatus, type UPushMessage } from '../../../shared/model/UPushMessage';
import { type CallOptions, ignore, send } from '../calls';
import { MyRPC } from '../MyRPC';
import { MySession } from '../MySession';
import { perUser } from './perUser';

const notices = perUser(() => ({ unread: [] as readonly UPushMessage[] }));

/** The notices of replies that came in this login. They lead to the replies, and are read with them. */
export const unreadReplyNotices = (): readonly UPushMessage[] => notices.unread;

export function addReplyNotices(messages: readonly UPushMessage[]): void {
  const isNew = (notice: UPushMessage) =>
    notice.readStauts === ReadStatus.未读.code &&
    notice.errCode === '0' &&
    !notices.unread.some((known) => known.equals(notice));
  notices.unread = [...notices.unread, ...messages.filter(isNew)];
}

interface Reading {
  /** Messages that are known by their ids alone. */
  readonly moreIds?: readonly number[];
  readonly keep?: () => void;
  readonly fail?: CallOptions<unknown>['fail'];
}

/**
 * Tells the server that the user has seen pushed messages. Until it has heard of it they stay unread, and are reported
 * again.
 */
export function reportRead(messages: readonly UPushMessage[], reading: Reading = {}): void {
  const { moreIds = [], keep, fail = ignore } = reading;
  const ids = new Set([...messages.map(({ pushId }) => pushId), ...moreIds]);
  if (!ids.size) return;
  const call = () => MyRPC.user().updateMessageReadStatus([...ids].map(String), ReadStatus.已读.code);
  send(call, {
    about: call,
    fail,
    keep() {
      const isOther = ({ pushId }: UPushMessage) => !ids.has(pushId);
      notices.unread = notices.unread.filter(isOther);
      for (const message of messages) message.readStauts = ReadStatus.已读.code;
      const user = MySession.loginUser;
      if (user?.unreadMessages) {
        user.unreadMessages = user.unreadMessages.filter(isOther);
        const read = messages.filter((message) => !message.isReplyNotice());
        // A message that is reported by its id alone may stand there already, and has to stay.
        const before = (user.readMessages ?? []).filter((message) => !read.some((other) => other.equals(message)));
        user.readMessages = [...before, ...read];
      }
      keep?.();
    },
  });
}
