/*
 * Keeps one service's pushed messages in the user's store and turns them into chat items. Messages
 * come in two ways: from the record of the logged-in user and from a request for newer ones. Both
 * report them as read, turn them into entries through the service's cards and save them in the one
 * list that those cards name. The chat items are built from that list alone, so a message can show
 * only after it was saved. A service without cards still has its messages reported, but keeps and
 * shows none.
 */
import { PushMsgGroup } from '../../../shared/_enum/ServiceInfo';
import { ReadStatus, type UPushMessage } from '../../../shared/model/UPushMessage';
import { DateUtil } from '../../../shared/util/DateUtil';
import {
  LocalServingStore,
  loadServingStore,
  type ServingMsgInfo,
  saveServingStore,
} from '../../../store/LocalServingStore';
import { ask } from '../../core/calls';
import type { ChatItem } from '../../core/chat/chatItems';
import { MessagesEvent } from '../../core/events';
import { HandlerUtil } from '../../core/HandlerUtil';
import { clientFactory } from '../../core/MyFactoryImpl';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';
import { findRemindServiceValue, removeRemindServiceEntry } from '../../core/session/badges';
import { reportRead, unreadReplyNotices } from '../../core/session/readMessages';
import { DateTimeUtil } from '../../core/util/DateTimeUtil';
import { handleRemoteFailure } from './handleRemoteFailure';
import { type ServingCards, servingCards } from './servingCards';

type Fail = (failure: unknown) => void;

/** The messages that one service pushed to the user: those on the phone, those of the login, and new ones. */
export class ServingMessages {
  private readonly serviceCode: string;
  private readonly group: number;
  private readonly cards: ServingCards | undefined;

  constructor(serviceCode: string) {
    this.serviceCode = serviceCode;
    // The code must belong to a push group: without one, reading the id throws and the object is
    // never built.
    this.group = PushMsgGroup.fromServiceCode(serviceCode)!.groupId;
    this.cards = servingCards[serviceCode];
  }

  storedItems(): ChatItem[] {
    return this.stored().map((entry) => ({
      id: `push ${entry.id}`,
      time: entry.createTime,
      // The card is made only when the row is asked for. Without cards the list is empty, so no
      // item ever meets a missing one.
      row: () => this.cards!.card(entry),
    }));
  }

  /** Keeps the messages that came with the login and reports them as read. True if the police has replied meanwhile. */
  collectSessionMessages(failToReport: Fail = handleRemoteFailure): boolean {
    const user = MySession.loginUser;
    // With nobody logged in there are no messages to collect, and the stored list stays as it is.
    if (!user) return false;
    HandlerUtil.extractYjhfMessages(user.unreadMessages ?? []);
    const notices = this.own(unreadReplyNotices());
    const unread = this.own(user.unreadMessages ?? []);
    const read = this.own(user.readMessages ?? []).filter((message) => !message.isReplyNotice());
    const moreIds = findRemindServiceValue(this.serviceCode) ?? [];
    reportRead(unread, { moreIds, keep: this.endReminder, fail: failToReport });
    reportRead(notices, { fail: handleRemoteFailure });
    // These entries replace the stored list, while a later fetch adds to it. An empty result
    // leaves the old list alone.
    const entries = this.entriesOf([...unread, ...read].filter(isRecent), false);
    if (entries.length) this.save(entries);
    return notices.length > 0;
  }

  /** Asks for newer messages and keeps them; false after a failure. */
  async loadPushMessages(): Promise<boolean> {
    // Entries without a time are left out. With none left the request carries null instead of a
    // date.
    const times = this.stored().flatMap(({ createTime }) => createTime?.getTime() ?? []);
    const since = times.length ? new Date(Math.max(...times)) : null;
    const found = await ask(MyRPC.user().getNewPushMessages(ReadStatus.未读.code, this.group, since));
    if (!found) return false;
    const messages = found.value ?? [];
    HandlerUtil.extractYjhfMessages(messages);
    // The next visit builds the list from the user's messages: these have to be among them, reported or not.
    MySession.loginUser?.appendPushMessages(messages);
    reportRead(messages, { keep: this.endReminder, fail: handleRemoteFailure });
    // Read again after the wait, because the list may have changed while the request ran.
    const stored = this.stored();
    const known = new Set(stored.map(({ id }) => id));
    // A message that is already stored keeps its old entry. The new ones go behind the stored
    // ones, so the whole list isn't sorted by time.
    const fresh = this.entriesOf(messages, true).filter(({ id }) => !known.has(id));
    if (fresh.length) this.save([...stored, ...fresh]);
    reportRead(this.own(unreadReplyNotices()), { fail: handleRemoteFailure });
    return true;
  }

  /**
   * An arrow function, because it is handed over as a callback and still needs this object's
   * service code.
   */
  private readonly endReminder = () => removeRemindServiceEntry(this.serviceCode);

  private own(messages: readonly UPushMessage[]): UPushMessage[] {
    return messages.filter(({ groupId }) => groupId === this.group);
  }

  private entriesOf(messages: readonly UPushMessage[], isFetched: boolean): ServingMsgInfo[] {
    // A push id counts once and its last message wins: ids 5, 7, 5 give two entries, with the
    // later 5.
    const once = new Map(messages.map((message) => [message.pushId, message]));
    return [...once.values()].sort(newestFirst).flatMap((message) => this.cards?.entry(message, isFetched) ?? []);
  }

  private stored(): ServingMsgInfo[] {
    return this.cards ? loadStore()[this.cards.list] : [];
  }

  private save(entries: readonly ServingMsgInfo[]): void {
    // Loaded anew so that only this service's list changes and the others are written back as they
    // were.
    const store = loadStore();
    const { list } = this.cards!;
    // Each message is an item of its own as well: writing them all at every visit would be slow.
    if (JSON.stringify(store[list]) === JSON.stringify(entries)) return;
    saveServingStore(Object.assign(store, { [list]: entries }), MySession.getUserId(true)!);
    clientFactory.eventBus.fire(new MessagesEvent(this.serviceCode));
  }
}

const loadStore = () => loadServingStore(MySession.getUserId(true)!) ?? new LocalServingStore();

/**
 * A time that can't be read counts as not recent. Only the messages of the login pass through
 * here, fetched ones don't.
 */
const isRecent = ({ pushTime }: UPushMessage) =>
  DateTimeUtil.tryParseDateTime(pushTime) !== null && !DateTimeUtil.isOlderThanHalfYear(pushTime);

/**
 * At equal times the shorter template comes first: lengths 12 and 40 give -28. A missing template
 * counts as 0.
 */
const newestFirst = (a: UPushMessage, b: UPushMessage) =>
  DateUtil.compareTexts(b.pushTime, a.pushTime) || (a.contentTemplate?.length ?? 0) - (b.contentTemplate?.length ?? 0);
