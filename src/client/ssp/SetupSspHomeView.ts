/*
 * Shows the last `count` cards of a locally stored list of news, which grows at both ends. Opening
 * the screen and pulling for older cards first use up what is stored, and ask the server only when
 * all of it is in view; newer cards are asked for every time. Both ways go through `fetchCards`,
 * which merges the answer into the list and stores it if something was new. Here undefined stands
 * for a failure and 0 for nothing new.
 */
import '../core/chat/chat.css';
import { html } from 'lit-html';
import { ServiceInfo } from '../../shared/_enum/ServiceInfo';
import { DateUtil } from '../../shared/util/DateUtil';
import { LocalNewsInfo } from '../../store/LocalNewsInfo';
import { quietly } from '../core/calls';
import { bubbleTime } from '../core/chat/chatTime';
import { newsCardWidget } from '../core/chat/newsCardWidget';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { removeNewServiceEntry } from '../core/session/badges';
import { loadLocalNewsInfo, saveLocalNewsInfo } from '../core/session/messages';
import { PullList } from '../core/ui/list/PullList';
import { Fetched } from '../core/ui/view/Fetched';
import { PhoneView } from '../core/ui/view/PhoneView';
import { DateTimeUtil } from '../core/util/DateTimeUtil';
import { HomePlace } from '../places';
import { bottomBarView2 } from './bottomBarView2';

const { code } = ServiceInfo.随手拍;
const pageSize = 10;

/** The news of the reports' service, the newest at the end, above the ways to a report and to the records. */
export class SetupSspHomeView extends PhoneView {
  private readonly news = loadLocalNewsInfo(code) ?? new LocalNewsInfo();
  /**
   * How many cards are in view, counted from the newest.
   */
  private count = 0;
  private readonly first = new Fetched(
    () => this.fetchFirst(),
    () => this.draw(),
  );
  private readonly list = new PullList({
    older: () => this.showOlder(),
    newer: async () => this.checkOnline('网络连接不给力') && this.fetchNewer(),
    reach: 65,
    empty: '暂未有相关的服务信息',
    rowsClass: 'chat_rows',
  });

  override getTitle() {
    return '随手拍';
  }

  override async init() {
    super.init();
    removeNewServiceEntry(code);
    this.onBack(() => this.goTo(new HomePlace()));
    await this.first.load();
    this.list.scrollToEnd();
  }

  protected override content() {
    const cards = this.shownCards();
    const times = cards.map(({ time }) => DateTimeUtil.tryParseDateTime(time));
    const rows = cards.map((card, at) => {
      // A card at most one minute after the one before shows no time: of cards at 10:00, 10:01 and
      // 10:05 the second has none. The first has no predecessor and so shows its own.
      const [before, time = null] = [times[at - 1], times[at]];
      const follows = before && time && DateTimeUtil.minutesBetween(before, time) <= 1;
      return newsCardWidget(card, this.news.articles, follows ? '' : bubbleTime(time), this.getTitle());
    });
    const list = () => html`${this.list.show(rows)}`;
    return rows.length ? list() : this.first.show(list);
  }

  protected override footer() {
    return bottomBarView2(() => this.checkLogin());
  }

  private async fetchFirst() {
    // Both run at once on the same list; if either fails, the whole load counts as failed, though
    // cards that did arrive stay in view.
    const answers = await Promise.all([this.showOlder(), this.fetchNewer()]);
    return answers.includes(undefined) ? undefined : { value: answers };
  }

  private async showOlder(): Promise<boolean | undefined> {
    let added: number | undefined = 0;
    // With 25 cards stored and no new ones, the count goes 10, 20, 25, and only the next pull
    // reaches the server.
    if (this.news.newsCards.length <= this.count) {
      const times = this.times();
      // Once the stored cards span half a year, no older ones are asked for.
      const isFarEnough = times.length > 0 && DateTimeUtil.isHalfYearApart(times.at(-1), times[0]);
      if (!isFarEnough) added = await this.fetchCards(times[0], true);
    }
    this.count = Math.min(this.count + pageSize, this.news.newsCards.length);
    this.draw();
    return added === undefined ? undefined : true;
  }

  private async fetchNewer(): Promise<boolean | undefined> {
    const added = await this.fetchCards(this.times().at(-1), false);
    // New cards join at the end. Without raising the count by as many, the oldest ones in view
    // would drop out.
    this.count += added ?? 0;
    this.draw();
    if (added) this.list.scrollToEnd();
    return added === undefined ? undefined : true;
  }

  /** Keeps the cards before or after the time, and gives how many are new; nothing after a failure. */
  private async fetchCards(from: string | undefined, isOlder: boolean): Promise<number | undefined> {
    // With no readable time in the list, the search starts from the present.
    const time = from ?? DateUtil.formatDateTime(new Date());
    const found = await quietly(
      MyRPC.allnews().getServiceNewsCards(time, isOlder, MySession.getCurrentRegionCode(), code),
    );
    if (!found) return;
    const added = this.news.add(found.value ?? []);
    if (added) saveLocalNewsInfo(code, this.news);
    return added;
  }

  private shownCards() {
    // The test for 0 is needed, because `slice(-0)` would give the whole list.
    return this.count ? this.news.newsCards.slice(-this.count) : [];
  }

  /** Those that can be read, the oldest first. */
  private times(): string[] {
    return this.news.newsCards.flatMap(({ time }) => (time && DateTimeUtil.tryParseDateTime(time) ? time : []));
  }
}
