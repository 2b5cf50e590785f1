import './chat.css';
import type { TemplateResult } from 'lit-html';
import type { Content } from '../ui/content';
import { PullList } from '../ui/list/PullList';

/** Something that has a row in a chat. */
export interface ChatEntry {
  /** By which it is known again. */
  readonly id: unknown;
  /** The rows that are shown are made in their order, anew each time. */
  readonly row: () => TemplateResult;
}

/** What the screen that shows a chat has to bring. */
interface ChatSource {
  /** All that the phone keeps, the oldest first. */
  entries(): readonly ChatEntry[];
  /** Pulled down at the top. */
  showOlderMessages(): void | Promise<void>;
  /** Pulled up at the end: has the phone keep what is new. A chat that hears of that by itself has none. */
  refreshFromServer?(): Promise<void>;
}

interface ChatOptions {
  readonly pageSize?: number;
  /** How far the list has to be pulled down, in px. */
  readonly reach?: number;
  readonly reachAtEnd?: number;
  readonly empty?: Content;
}

/**
 * The rows of a chat, the oldest at the top. They are what the phone keeps, each entry once: whatever comes is kept
 * first, and `update` shows it. The list opens with the newest rows and stays as it is while the user looks at another
 * screen.
 */
export class ChatList {
  /** Which chat it is. */
  readonly about: unknown;
  source: ChatSource;
  readonly element: HTMLElement;
  /** An empty list waits for the first answer before it says that it is empty. */
  isLoading = false;
  private readonly pageSize: number;
  private head: ChatEntry[] = [];
  private rows: ChatEntry[] = [];
  /** The oldest row that is shown. */
  private first = 0;
  /** What only this chat says, each behind the row that was the last one then. */
  private readonly remarks: (ChatEntry & { readonly after: unknown })[] = [];
  private refreshing: Promise<void> | undefined;
  private readonly list: PullList;

  constructor(about: unknown, source: ChatSource, options: ChatOptions = {}) {
    const { pageSize = 10, reach = 50, reachAtEnd = 55, empty } = options;
    this.about = about;
    this.source = source;
    this.pageSize = pageSize;
    const pullUp = source.refreshFromServer && {
      load: () => this.refresh().then(() => true),
      text: '',
      reach: reachAtEnd,
    };
    const older = async () => {
      await this.source.showOlderMessages();
      return true;
    };
    this.list = new PullList({ older, pullUp, reach, empty, rowsClass: 'chat_rows' });
    this.element = this.list.show(null);
  }

  /** The rows above those that are shown. */
  get olderCount(): number {
    return this.first;
  }

  get shownCount(): number {
    return this.rows.length - this.first;
  }

  get isEmpty(): boolean {
    return !this.rows.length;
  }

  update(): void {
    const known = new Set(this.rows.map(({ id }) => id));
    const wasShown = new Set(this.rows.slice(this.first).map(({ id }) => id));
    this.rows = this.withRemarks(this.source.entries());
    const newest = Math.max(0, this.rows.length - this.pageSize);
    // The phone may have dropped the oldest of them.
    const at = this.rows.findIndex(({ id }) => wasShown.has(id));
    this.first = at < 0 ? newest : Math.min(at, newest);
    const shown = this.rows.slice(this.first);
    const rows = new Map([...this.head, ...shown].map(({ id, row }) => [id, row()]));
    this.list.show(this.isLoading && !rows.size ? null : [...rows.keys()], (id) => rows.get(id));
    if (known.size && shown.some(({ id }) => !known.has(id))) this.list.scrollToEnd();
  }

  /** For a row that nobody keeps. */
  say(row: () => TemplateResult): void {
    this.remarks.push({ id: {}, row, after: this.rows.at(-1)?.id });
    this.update();
  }

  /** A row that stays above the oldest one that is shown. */
  setHead(row: (() => TemplateResult) | undefined): void {
    this.head = row ? [{ id: 'head', row }] : [];
  }

  /** A page more than were shown. */
  showOlder(shownCount = this.shownCount): void {
    this.first = Math.max(0, this.rows.length - shownCount - this.pageSize);
    this.update();
  }

  /** The user reads on from the oldest row. */
  scrollToTop(): void {
    setTimeout(() => this.element.scrollTo({ top: 0, behavior: 'smooth' }));
  }

  /** One at a time: the second would ask for the same. */
  refresh(): Promise<void> {
    this.refreshing ??= (this.source.refreshFromServer?.() ?? Promise.resolve()).finally(() => {
      this.refreshing = undefined;
      this.list.scrollToEnd();
    });
    return this.refreshing;
  }

  private withRemarks(entries: readonly ChatEntry[]): ChatEntry[] {
    const rows = new Map<unknown, ChatEntry>();
    const add = (entry: ChatEntry) => {
      rows.set(entry.id, entry);
      addRemarks(entry.id);
    };
    const addRemarks = (id: unknown) => this.remarks.filter(({ after }) => after === id).forEach(add);
    addRemarks(undefined);
    for (const entry of entries) add(entry);
    for (const remark of this.remarks) if (!rows.has(remark.id)) add(remark);
    return [...rows.values()];
  }
}
