/*
 * Shows one road event with its comments and a bar for writing another. `init` takes the event,
 * the comments loaded so far and any typed text from `tucaoParam`, and `fileInput` puts the same
 * three back, so a detour to the login loses nothing. Pages from the server, comments handed over
 * and the user's own new one all go through `hold`, which keeps the list free of those already
 * held and in order; `draw` then shows it. Without an event the screen stays empty and has no bar.
 */
import './SetupStatusTucaoView.css';
import { html, nothing } from 'lit-html';
import type { RoadEventInfo } from '../../shared/model/AllRoadInfo';
import { EventPointComment } from '../../shared/model/EventPointComment';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { ask, send } from '../core/calls';
import { ButtomBarWidget } from '../core/chat/ButtomBarWidget';
import { headAddress, headImage } from '../core/chat/headImage';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { Toast } from '../core/ui/dialog/Toast';
import { PullList } from '../core/ui/list/PullList';
import { closeKeyboard } from '../core/ui/view/closeKeyboard';
import { PhoneView } from '../core/ui/view/PhoneView';
import { StringUtil } from '../core/util/StringUtil';
import { UserPlace } from '../places';
import { EventType } from './events/EventType';
import { timeText } from './events/eventTexts';
import { listed } from './listed';
import { tucaoParam } from './params';

/**
 * Has to match the page length of the server: the paging below takes a shorter page for the last
 * one.
 */
const pageSize = 10;
/**
 * An event of any other type is shown with the marker of 施工.
 */
const withOwnIcon = [EventType.管制, EventType.事故, EventType.拥堵, EventType.突发];

/** What drivers say about one event on the road, the newest first. */
export class SetupStatusTucaoView extends PhoneView {
  private event: RoadEventInfo | undefined;
  private comments: readonly EventPointComment[] = [];
  private readonly list = new PullList({
    refresh: () => this.loadNewComments(),
    more: () => this.loadMoreComments(),
    empty: '还没有人吐槽',
    rowsClass: 'statusTucao_rows',
  });
  private readonly bar = new ButtomBarWidget([], (text) => this.sendComment(text), {
    title: '评论',
    placeholder: '我来说两句',
  });

  constructor() {
    super();
    this.swipeBack = false;
  }

  override getTitle() {
    return '吐槽';
  }

  override init(): void {
    const handed = this.requiredParam(tucaoParam);
    this.event = handed?.eventInfo;
    this.hold(handed?.comments ?? []);
    this.bar.textBox.setText(handed?.typed ?? '');
    super.init();
  }

  /** A guest is sent to the login, and comes back. */
  protected override fileInput(): void {
    const { event: eventInfo, comments } = this;
    if (eventInfo) this.putParam(tucaoParam, { eventInfo, comments, typed: this.bar.textBox.getText() });
  }

  protected override content() {
    if (!this.event) return nothing;
    return html`<div class="column">${subject(this.event)}${this.list.show(this.comments, commentRow)}</div>`;
  }

  protected override footer() {
    return this.event ? html`${this.bar.element}` : nothing;
  }

  /** The first pages hold what others have written meanwhile. */
  private async loadNewComments(): Promise<boolean | undefined> {
    // The list as it was before the refresh. `hold` puts a new array into `this.comments`, so this
    // one doesn't change; compared with the current list, every page would look known at once.
    const known = this.comments;
    for (let page = 0; ; page++) {
      const found = await ask(MyRPC.user().getXclkComment(this.event!.eventId, page));
      // No answer: the pages that came before stay in the list.
      if (!found) return undefined;
      const comments = listed(found.value);
      this.hold(comments);
      this.draw();
      const isFull = comments.length >= pageSize;
      // A page without one known comment leaves a possible gap to the known ones, so the next page
      // is fetched too. With 10 known and 13 written since, page 0 is all new; page 1 brings 3 new
      // and 7 known, and the loop ends. An empty list has no gap to close and stops after page 0.
      const isNew = known.length > 0 && !comments.some((comment) => known.some((other) => other.equals(comment)));
      if (!isFull || !isNew) return isFull;
    }
  }

  /** A page that isn't full is asked for again: it may have grown. */
  private async loadMoreComments(): Promise<boolean | undefined> {
    // Pages count from 0, so with 23 comments held this asks for page 2, the 21st to the 30th. The
    // three that are held already are dropped by `hold`.
    const pageOf = () => Math.floor(this.comments.length / pageSize);
    const page = pageOf();
    const found = await ask(MyRPC.user().getXclkComment(this.event!.eventId, page));
    if (!found) return undefined;
    this.hold(listed(found.value));
    this.draw();
    // True only if the page has filled up: from 23 to 30 the number goes from 2 to 3, from 23 to
    // 25 it stays 2.
    return pageOf() > page;
  }

  /**
   * A guest or an empty text ends in an alert, before anything is sent. If sending brings no
   * result, the text stays in the box for another try.
   */
  private async sendComment(content: string): Promise<void> {
    closeKeyboard();
    const user = MySession.loginUser;
    if (!user) return Dialogs.alert('系统提示', '请先登录', () => this.goTo(new UserPlace('SetupLoginView')));
    if (StringUtil.isEmpty(content)) return Dialogs.alert('系统提示', '评论不可为空');
    const [time, userId] = [new Date(), String(user.userId)];
    // Key and comment are made once, outside the callback: were `send` to call it again, the same
    // comment would go out under the same key.
    const id = EventPointComment.keyOf(String(this.event!.eventId), userId, time);
    AnalyticsUtil.trackEventChecked('路上', '点击', '路上-查看路况事件-评论-(108)');
    const comment = new EventPointComment({ id, content, time, userId, mobile: user.phoneNo });
    const saved = await send(() => MyRPC.user().saveXclkComment(comment), {
      keep: (kept) => this.hold(listed([kept])),
      ifLeft: outcomeText,
    });
    if (!saved) return;
    // The user may have written the next one meanwhile.
    if (this.bar.textBox.getText() === content) this.bar.textBox.setText('');
    this.draw();
    // The newest comment comes first, so the user's own is at the top. A null value means that it
    // wasn't accepted, and the list stays where it is.
    if (saved.value) this.list.panel.element.scrollTop = 0;
    Toast.make(outcomeText(saved.value), 2000).show();
  }

  /**
   * Adds what isn't held yet and sorts again, newest first. Where two are equal, the one already
   * held stays. Pages may therefore overlap or come in any order.
   */
  private hold(comments: readonly EventPointComment[]): void {
    const fresh = comments.filter((comment) => !this.comments.some((held) => held.equals(comment)));
    this.comments = [...this.comments, ...fresh].sort((a, b) => Number(b.time) - Number(a.time));
  }
}

const outcomeText = (saved: EventPointComment | null) =>
  saved ? '吐槽成功' : '吐槽内容含敏感词汇，根据有关法律法规将不予显示';

function subject({ type, eventName, eventContent, startTime }: RoadEventInfo) {
  const { marker } = withOwnIcon.find(({ code }) => code === type) ?? EventType.施工;
  return html`<header class="statusTucao_subject">
    <img src=${marker} width="40" height="40" alt="" />
    <div>
      <h2 class="ellipsis">${eventName}</h2>
      <p>${eventContent}</p>
      <time>${timeText('MM月dd日HH:mm', startTime)}</time>
    </div>
  </header>`;
}

/**
 * Only the user's own comments carry a picture, taken from the login; the others get what
 * `headAddress` gives for null. The number is shown in part: 12345678901 becomes 123****8901.
 */
function commentRow({ mobile, content, time, userId }: EventPointComment) {
  const user = MySession.loginUser;
  const picture = user && userId === String(user.userId) ? user.headImage : null;
  return html`<article class="statusTucao_comment">
    ${headImage(headAddress(picture), 40)}
    <div>
      <header>
        <span>${mobile ? `${mobile.slice(0, 3)}****${mobile.slice(-4)}` : ''}</span>
        <time>${timeText('yyyy-MM-dd HH:mm', time)}</time>
      </header>
      <p class="selectable">${content}</p>
    </div>
  </article>`;
}
