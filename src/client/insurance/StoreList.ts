import '../core/chat/chat.css';
import type { InsuranceStoreBean } from '../../shared/model/insurance/InsuranceStoreBean';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { PullList } from '../core/ui/list/PullList';
import { autoInsuranceWidget } from './autoInsuranceWidget';

type Item = InsuranceStoreBean;

const pageSize = 10;
const labelGap = 60_000;

const timeOf = ({ createTime }: Item) => createTime?.getTime() ?? 0;
const byTime = (a: Item, b: Item) => timeOf(a) - timeOf(b);
const nameOf = ({ type, id }: Item) => `${type}${id}`;
const versionOf = ({ activityInfo }: Item) => activityInfo?.updateTime?.getTime() ?? 0;
/** Once it has arrived it has another name. */
const isOnItsWay = ({ uadviseComment }: Item) => uadviseComment?.adviseId === null;

/** The rows of the insurance corner, the oldest at the top. They stay while the user reads a quote or a promotion. */
export class StoreList {
  /** Set by the screen that shows the list. */
  fetchNewer: () => Promise<void> = async () => {};
  /** Only an answer tells that there is nothing. */
  state: 'loading' | 'failed' | 'here' = 'loading';
  /** What the phone keeps and the list doesn't show yet. */
  private earlier: Item[];
  private shown: Item[] = [];
  private readonly labelled = new WeakSet<Item>();
  private readonly list = new PullList({
    older: async () => {
      this.showOlder();
      return true;
    },
    newer: () => this.fetchNewer().then(() => true),
    reach: 65,
    empty: '暂未有相关的门店服务信息',
    rowsClass: 'chat_rows',
  });

  constructor(stored: readonly Item[]) {
    this.earlier = [...stored].sort(byTime);
    this.showOlder();
  }

  get isEmpty(): boolean {
    return !this.shown.length;
  }

  /** Takes in what the phone keeps. A promotion that comes again has changed, and gives up its former row. */
  update(items: readonly Item[]): void {
    const held = new Map([...this.earlier, ...this.shown].map((item) => [nameOf(item), versionOf(item)]));
    const kept = new Map(items.map((item) => [nameOf(item), item]));
    const fresh = [...kept.values()].filter((item) => held.get(nameOf(item)) !== versionOf(item)).sort(byTime);
    const replaced = new Set(fresh.map(nameOf));
    const stays = (item: Item) => !replaced.has(nameOf(item)) && (!isOnItsWay(item) || kept.has(nameOf(item)));
    this.earlier = this.earlier.filter(stays);
    this.shown = this.shown.filter(stays);
    for (const [at, item] of fresh.entries()) {
      this.label(item, fresh[at - 1] ?? (item.uadviseComment ? this.shown.at(-1) : undefined));
      this.shown.push(item);
    }
    this.draw();
    if (fresh.length) this.list.scrollToEnd();
  }

  draw(): HTMLElement {
    if (this.isEmpty && this.state === 'failed') {
      return this.list.show([noDataWidget('加载失败', 'error', () => this.fetchNewer())]);
    }
    const items = this.isEmpty && this.state === 'loading' ? null : this.shown;
    const newest = this.shown.at(-1);
    return this.list.show(items, (item) => autoInsuranceWidget(item, this.labelled.has(item), item === newest));
  }

  /** Going back in time, a row compares with its newer neighbour; the very first one always tells its time. */
  private showOlder(): void {
    const page = this.earlier.splice(-pageSize);
    for (const [at, item] of page.entries()) this.label(item, at || this.earlier.length ? page[at + 1] : undefined);
    this.shown.unshift(...page);
    this.draw();
  }

  private label(item: Item, neighbour: Item | undefined): void {
    if (!neighbour || Math.abs(timeOf(item) - timeOf(neighbour)) >= labelGap) this.labelled.add(item);
  }
}
