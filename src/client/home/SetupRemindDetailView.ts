/*
 * Shows the reminders that the calling screen hands over, marks the unread ones as read on
 * opening, and lets the user delete single ones or pull for older ones. The view draws from its
 * own `messages` array, while the `keep` callbacks bring the lists of `MySession.loginUser` into
 * line with what the server was told. Both have to move together, because the screen before this
 * one draws from the session. When the last reminder is deleted, the view waits, loads read ones,
 * and goes back if there are none.
 */
import { html } from 'lit-html';
import { PushType } from '../../shared/_enum/PushType';
import { ReadStatus, type UPushMessage } from '../../shared/model/UPushMessage';
import { DateUtil } from '../../shared/util/DateUtil';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { ask, send } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { MessageDialog } from '../core/ui/dialog/MessageDialog';
import { PullList } from '../core/ui/list/PullList';
import { richLines } from '../core/ui/richText';
import { PhoneView } from '../core/ui/view/PhoneView';
import { DateTimeUtil } from '../core/util/DateTimeUtil';
import { HomePlace } from '../places';
import { remindDetailParam } from './params';
import { singleMsg } from './singleMsg';
import { updateLine } from './updateLine';

const pageSize = 5;

/** The reminders of one kind, the newest at the end. Whoever opens them has read them. */
export class SetupRemindDetailView extends PhoneView {
  private readonly list = new PullList({ older: () => this.loadReadMessages(), reach: 50 });
  /**
   * The parameter is copied first because `sort` works in place and would otherwise reorder the
   * array of whoever put it there.
   */
  private messages = [...(this.param(remindDetailParam) ?? [])].sort(byTime);
  /**
   * Taken once, while there is still a message to take it from: after the last one is deleted,
   * `loadReadMessages` needs the group all the same. Must stay below `messages`, as fields are
   * initialised in order.
   */
  private readonly groupId = this.messages[0]?.groupId ?? null;
  /** When the messages were fetched. */
  private loadTime = new Date();
  /**
   * Grows after a successful deletion, so a failed one leaves it as it was. The next deletion
   * sends these ids again along with its own.
   */
  private deletedIds: string[] = [];

  override getTitle() {
    return '服务提醒';
  }

  override onLoad(): void {
    super.onLoad();
    // After a reload of the page nobody has chosen a kind.
    if (this.messages.length) this.markRead();
    else this.goToAfterSlide(new HomePlace('SetupRemindView'));
  }

  protected override content() {
    // The list mixes two kinds of item: the load time, which stands first, and the messages.
    // Without messages the time is left out as well, so the list is really empty.
    const row = (item: Date | UPushMessage) =>
      item instanceof Date ? updateLine(DateTimeUtil.format('MM-dd HH:mm:ss', item)) : this.card(item);
    return html`${this.list.show(this.messages.length ? [this.loadTime, ...this.messages] : [], row)}`;
  }

  private card(message: UPushMessage) {
    const { titleTemplate, contentTemplate, pushTypeId, pushTime } = message;
    return singleMsg({
      title: richLines(titleTemplate),
      type: PushType.nameByCode(pushTypeId, MySession.loginUser?.pushTypeList),
      content: richLines(contentTemplate),
      time: pushTime,
      onDelete: () => this.deleteMessage(message),
    });
  }

  private markRead(): void {
    const unread = this.messages.filter(({ readStauts }) => readStauts === ReadStatus.未读.code);
    send(() => MyRPC.user().updateMessageReadStatus(idsOf(unread), ReadStatus.已读.code), {
      keep: () => {
        // One may have been deleted meanwhile.
        const read = unread.filter((message) => this.messages.includes(message));
        for (const message of read) message.readStauts = ReadStatus.已读.code;
        // Taken out of both session lists before being added to the read one. In the other order
        // the filter would throw out what was just added.
        takeFromUser(read);
        MySession.loginUser?.readMessages?.push(...read);
      },
    });
  }

  /** After a `pause` nothing else is shown until they have come. */
  private async loadReadMessages(pause?: Promise<void>): Promise<boolean | undefined> {
    // A function rather than a promise, so that with a `pause` the request and its count are made
    // after the wait, when a deletion has already left the session lists.
    const query = () => {
      AnalyticsUtil.trackEventChecked('提醒', '上拉', '提醒_加载已读提醒');
      const { groupId } = this;
      // The count of read messages already held for this group tells the server where to go on:
      // with 7 known, the call passes 7 and a page size of 5.
      const known = MySession.loginUser?.readMessages?.filter((message) => message.groupId === groupId) ?? [];
      return MyRPC.user().getPushMessage(known.length, pageSize, ReadStatus.已读.code, groupId);
    };
    const fresh: UPushMessage[] = [];
    const found = await ask(pause?.then(query) ?? query(), {
      wait: pause !== undefined,
      // What `appendPushMessages` gives back counts as fresh, not the raw reply. Without a
      // logged-in user nothing does.
      keep: (messages) => fresh.push(...(MySession.loginUser?.appendPushMessages(messages ?? []) ?? [])),
    });
    if (!found) return undefined;
    this.messages = [...this.messages, ...fresh].sort(byTime);
    this.loadTime = new Date();
    this.draw();
    // Three outcomes: nothing to show at all, so the view leaves after two seconds; nothing new,
    // so a hint is enough; or new messages, which speak for themselves.
    if (!this.messages.length) {
      tell('无更多消息，返回上一层...', 2000);
      this.after(2000, () => this.clientFactory.goBack());
    } else if (!fresh.length) {
      tell('暂无更多消息!', 2500);
    }
    return true;
  }

  private async deleteMessage(message: UPushMessage): Promise<void> {
    AnalyticsUtil.trackEventChecked('提醒', 'onclick', 'remindListDelete');
    const ids = [...this.deletedIds, ...idsOf([message])];
    const deleted = await send(() => MyRPC.user().updateMessageReadStatus(ids, ReadStatus.已删除.code), {
      about: message,
      // Covers the session alone. The view's own array changes further down, after the answer, so
      // a failed deletion leaves the card in place.
      keep: () => takeFromUser([message]),
    });
    if (!deleted) return;
    this.deletedIds = ids;
    // Compares by identity, as the card was drawn from this very object. `takeFromUser` uses
    // `equals` instead, since the session may hold another object for the same message.
    this.messages = this.messages.filter((other) => other !== message);
    this.draw();
    if (this.messages.length) return;
    // Three seconds pass before read messages are fetched to fill the empty view.
    this.loadReadMessages(new Promise((end) => this.after(3000, end)));
  }
}

/** Of two that came together the shorter one stands first. */
function byTime(a: UPushMessage, b: UPushMessage): number {
  const length = ({ contentTemplate }: UPushMessage) => contentTemplate?.length ?? 0;
  return DateUtil.compareTexts(a.pushTime, b.pushTime) || length(a) - length(b);
}

const idsOf = (messages: readonly UPushMessage[]) => messages.map(({ pushId }) => String(pushId));

/**
 * A list that was missing becomes an empty one here, and `SetupRemindView` takes an existing
 * `unreadMessages` as the sign that the messages have come.
 */
function takeFromUser(messages: readonly UPushMessage[]): void {
  const { loginUser } = MySession;
  if (!loginUser) return;
  const isOther = (message: UPushMessage) => !messages.some((taken) => taken.equals(message));
  loginUser.unreadMessages = loginUser.unreadMessages?.filter(isOther) ?? [];
  loginUser.readMessages = loginUser.readMessages?.filter(isOther) ?? [];
}

function tell(text: string, duration: number): void {
  MessageDialog.show('系统提示', text).setOkOnly(false, false).hideAfter(duration);
}
