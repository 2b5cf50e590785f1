import './chat.css';
import type { TemplateResult } from 'lit-html';
import { PullList } from '../ui/list/PullList';
import { DateTimeUtil } from '../util/DateTimeUtil';
import type { ChatItem } from './chatItems';
import { bubbleTime } from './chatTime';

/** What a pull does at either end of a chat. */
interface Pulls {
  showOlderMessages(): void | Promise<void>;
  refreshFromServer(): Promise<void>;
}

const pageSize = 10;

/**
 * The rows of a chat, the oldest at the top. It opens with the newest ones and stays as it is while the
 * user looks at another screen: whoever shows it then answers the pulls.
 */
export class ChatList {
  readonly serviceCode: string;
  pulls: Pulls;
  readonly element: HTMLElement;
  private head: TemplateResult | undefined;
  /** Made only when they are shown: most of a long chat never is. */
  private rows: (() => TemplateResult)[] = [];
  /** The oldest row that is shown. */
  private first = 0;
  private readonly lastTimes = new Map<string, Date>();
  private refreshing: Promise<void> | undefined;
  private readonly list = new PullList({
    older: async () => {
      await this.pulls.showOlderMessages();
      // The user reads on from the oldest one; the list by itself would stay where it was.
      setTimeout(() => this.element.scrollTo({ top: 0, behavior: 'smooth' }));
      return true;
    },
    pullUp: { load: () => this.refresh().then(() => true), text: '', reach: 55 },
    reach: 50,
    rowsClass: 'chat_rows',
  });

  constructor(serviceCode: string, pulls: Pulls) {
    this.serviceCode = serviceCode;
    this.pulls = pulls;
    this.element = this.list.show([]);
  }

  /** The rows above those that are shown. */
  get olderCount(): number {
    return this.first;
  }

  get shownCount(): number {
    return this.rows.length - this.first;
  }

  /** Begins anew with the newest of the items. */
  build(items: readonly ChatItem[], shownCount = pageSize): void {
    this.rows = [];
    this.lastTimes.clear();
    this.add(items);
    this.first = Math.max(0, this.rows.length - shownCount);
    this.draw();
  }

  append(...items: readonly ChatItem[]): void {
    this.add(items);
    this.draw();
    this.list.scrollToEnd();
  }

  /** A row that stays above the oldest one that is shown. */
  setHead(head: TemplateResult | undefined): void {
    this.head = head;
    this.draw();
  }

  showOlder(): void {
    this.first = Math.max(0, this.first - pageSize);
    this.draw();
  }

  /** One at a time: two would bring the same messages. */
  refresh(): Promise<void> {
    this.refreshing ??= this.pulls.refreshFromServer().finally(() => {
      this.refreshing = undefined;
    });
    return this.refreshing;
  }

  private add(items: readonly ChatItem[]): void {
    const ranked = items.map((item) => ({ item, rank: (item.time ?? item.after)?.getTime() ?? 0 }));
    for (const { item } of ranked.sort((a, b) => a.rank - b.rank)) {
      const time = this.shownTime(item);
      let row: TemplateResult | undefined;
      this.rows.push(() => (row ??= item.row(bubbleTime(time))));
    }
  }

  private shownTime({ time, group }: ChatItem): Date | null {
    if (!time || !group) return time;
    const last = this.lastTimes.get(group);
    this.lastTimes.set(group, time);
    return last && DateTimeUtil.minutesBetween(last, time) <= 1 ? null : time;
  }

  private draw(): void {
    const rows = this.rows.slice(this.first).map((row) => row());
    this.list.show(this.head ? [this.head, ...rows] : rows, (row) => row);
  }
}
