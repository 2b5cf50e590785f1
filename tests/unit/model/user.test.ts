/*
 * Checks how a user's message lists take in fetched messages, and which message groups and advices
 * are shown or count as equal. Messages are recognised by pushId, so the tests compare lists of
 * ids. mergePushMessages puts new messages in front, whereas appendPushMessages adds them behind
 * and returns the new ones.
 */
import { expect, test } from 'vitest';
import { UadviseComment } from '../../../src/shared/model/UadviseComment';
import { UPushMessage } from '../../../src/shared/model/UPushMessage';
import { shownGroups, UPushTypeGroup } from '../../../src/shared/model/UPushTypeGroup';
import { UUser } from '../../../src/shared/model/UUser';

const message = (pushId: number | null, readStauts = 0) => new UPushMessage({ pushId, readStauts });
const ids = (messages: readonly UPushMessage[] | null) => messages?.map(({ pushId }) => pushId);

test('newly fetched messages come first, each once, and the unread ones are counted anew', () => {
  const user = new UUser({ pushMessages: [message(1, 1)], unreadMessages: [message(2)] });
  // Message 2 is already among the unread and message 1 in the list, so neither is added again. Of
  // the two messages without an id just one stays.
  user.mergePushMessages([message(3), message(2), message(null), message(1), message(null), message(4)]);
  expect(ids(user.pushMessages)).toEqual([3, null, 4, 1]);
  expect(ids(user.unreadMessages)).toEqual([3, null, 4, 2]);
  expect(user.unreadMessageCount).toBe(3);
});

test('fetched messages join the unread or the read ones, for a user whose lists were never loaded too', () => {
  const user = new UUser();
  // Status 0 goes to the unread and 1 to the read ones. Message 3 with status 2 is returned but
  // joins neither list.
  expect(ids(user.appendPushMessages([message(1), message(2, 1), message(3, 2)]))).toEqual([1, 2, 3]);
  // Messages 1 and 2 are known, so only 4 is returned. Message 1 stays unread although it now
  // arrives as read.
  expect(ids(user.appendPushMessages([message(2), message(4), message(1, 1)]))).toEqual([4]);
  expect([ids(user.unreadMessages), ids(user.readMessages)]).toEqual([[1, 4], [2]]);
});

test('groups without an id and group 3 are not shown, the others in the order of their ids', () => {
  const groups = [6, 3, null, 2].map((groupId) => new UPushTypeGroup({ groupId }));
  expect(shownGroups(groups).map(({ groupId }) => groupId)).toEqual([2, 6]);
});

test('an advice without a number equals no other', () => {
  const [numbered, same, bare] = [7, 7, null].map((adviseId) => new UadviseComment({ adviseId }));
  // The last pair has no number on either side; two missing numbers must not make two advices
  // equal.
  expect([numbered!.equals(same!), numbered!.equals(bare!), bare!.equals(new UadviseComment())]).toEqual([
    true,
    false,
    false,
  ]);
});
