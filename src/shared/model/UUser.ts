import { list, nullableInt, record, text } from '../rpc/record';
import { UCardInfo } from './UCardInfo';
import { ReadStatus, UPushMessage } from './UPushMessage';
import { UPushType } from './UPushType';
import { UPushTypeGroup } from './UPushTypeGroup';
import { UUserPushType } from './UUserPushType';
import { UUserVehicleInfo } from './UUserVehicleInfo';

/** The account of the logged-in user. A list that has not been loaded yet is null. */
export class UUser extends record('com.kavru.mobile.shared.model.UUser/2826111860', {
  bankCards: list(() => UCardInfo),
  /** The city's name. */
  city: text,
  /** "1" once a change of the licence has been recorded. */
  licenceChangeMark: text,
  readMessages: list(() => UPushMessage),
  /** All push types that the server knows. */
  pushTypeList: list(() => UPushType),
  pushTypeGroups: list(() => UPushTypeGroup),
  unreadMessages: list(() => UPushMessage),
  /** The driving licence's archive number. */
  archiveNo: text,
  unread9: text,
  /** A JPEG in Base64. */
  headImage: text,
  licenceNo: text,
  unread12: text,
  unread13: text,
  /** The name to log in with. */
  phoneNo: text,
  /** Logs the user in at the next start. */
  loginKey: text,
  unread16: text,
  /** The vehicle registered as the user's own. */
  currentVehicle: () => UUserVehicleInfo,
  unread18: text,
  /** A code of `UserStatus`. */
  status: nullableInt,
  unreadMessageCount: nullableInt,
  userId: nullableInt,
  nickname: text,
  pushMessages: list(() => UPushMessage),
  /** What the user wants to be reminded of. */
  pushTypes: list(() => UUserPushType),
  vehicles: list(() => UUserVehicleInfo),
}) {
  constructor(values?: Partial<UUser>) {
    super({ unreadMessageCount: 0, ...values });
  }

  /** Puts newly fetched messages in front of all and of the unread ones, and counts the unread ones anew. */
  mergePushMessages(messages: readonly UPushMessage[]): void {
    this.pushMessages ??= [];
    this.unreadMessages ??= [];
    const fresh = withoutKnown(messages, this.unreadMessages, this.pushMessages);
    this.pushMessages.unshift(...fresh);
    this.unreadMessages.unshift(...fresh);
    this.unreadMessageCount = this.pushMessages.filter((message) => message.readStauts === ReadStatus.未读.code).length;
  }

  /** Adds fetched messages to the end of the unread or of the read ones, and gives those that are new. */
  appendPushMessages(messages: readonly UPushMessage[]): UPushMessage[] {
    this.unreadMessages ??= [];
    this.readMessages ??= [];
    const fresh = withoutKnown(messages, this.unreadMessages, this.readMessages);
    this.unreadMessages.push(...fresh.filter((message) => message.readStauts === ReadStatus.未读.code));
    this.readMessages.push(...fresh.filter((message) => message.readStauts === ReadStatus.已读.code));
    return fresh;
  }
}

function withoutKnown(messages: readonly UPushMessage[], ...lists: readonly UPushMessage[][]): UPushMessage[] {
  const seen = new Set(lists.flat().map((message) => message.pushId));
  return messages.filter(({ pushId }) => !seen.has(pushId) && seen.add(pushId));
}
