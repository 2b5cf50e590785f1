/*
 * Runs the toll card's message screen on top of the shared desk chat. `storedItems` reads the
 * user's items, `entries` turns them into rows and decides which of them tell their time, and
 * `fetch` asks the server for news and then has the list updated. Without a user id, `init` turns
 * to the login before it sets up the bar or fetches.
 */
import type { SimplePlace } from '../../sdk/SimplePlace';
import { ServiceInfo } from '../../shared/_enum/ServiceInfo';
import { ButtomBarWidget } from '../core/chat/ButtomBarWidget';
import { ChatList } from '../core/chat/ChatList';
import type { ChatItem } from '../core/chat/chatItems';
import { DeskView } from '../core/chat/DeskView';
import { MySession } from '../core/MySession';
import { findServiceName } from '../core/session/appServices';
import { endBadge } from '../core/session/serviceNews';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { waitForSending } from '../core/ui/dialog/specialDialogs';
import { Toast } from '../core/ui/dialog/Toast';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { DateTimeUtil } from '../core/util/DateTimeUtil';
import { StringUtil } from '../core/util/StringUtil';
import { EtcPlace, HomePlace, UserPlace } from '../places';
import { fetchEtcMessages, loadEtcItems } from './etcMessages';

const minute = 60_000;
const buttons = [
  ['查询缴纳', 'SetupQueryContributeView'],
  ['收费标准', 'SetupEtcStanderView'],
  ['营业网点', 'SetupEtcYywdView'],
] as const;

/** The toll card's notices, with what the user and the desk wrote to each other. */
export class SetupEtcVecListView extends DeskView {
  protected override readonly service = ServiceInfo.ETC查询缴纳;
  private readonly userId = MySession.getUserId();
  private hasFailed = false;
  /** Whether a row tells its time. */
  private readonly labelled = new Map<unknown, boolean>();

  override getTitle() {
    return findServiceName(this.serviceCode) ?? 'ETC缴纳';
  }

  override init(): void {
    this.chat = new ChatList(this.serviceCode, this, { reach: 65, reachAtEnd: 65, empty: '暂未有相关信息' });
    this.setBackText('服务');
    super.init();
    this.takeBack(() => this.goTo(new HomePlace('SetupHomeView')));
    if (this.userId === null) {
      this.goToAfterLoading(new UserPlace('SetupLoginView'));
      return;
    }
    endBadge(this.serviceCode);
    const tabs = buttons.map(([label, view]) => ({ label, onTap: () => this.openPlace(new EtcPlace(view)) }));
    this.showChat(new ButtomBarWidget(tabs, (text) => this.sendAdvice(text)));
    this.fetch();
  }

  protected override content() {
    // A failure takes over the screen only when there is no message to show; otherwise the old
    // ones stay visible.
    if (this.hasFailed && this.chat.isEmpty) return noDataWidget('加载失败', 'error', () => this.fetch());
    return super.content();
  }

  protected override storedItems(): ChatItem[] {
    return loadEtcItems(this.userId!);
  }

  /** At first a row compares its time with the newer one below it, and what comes later with the one above. */
  override entries() {
    const items = this.storedItems();
    // A decision once made is kept, so rows don't change when others arrive. Take 10:00:00,
    // 10:00:40 and 10:05:00 at first: the first row is 40 seconds from the next and gets no time,
    // the other two get theirs. If 10:05:30 comes later, it is compared with 10:05:00 and gets
    // none.
    const step = this.labelled.size ? -1 : 1;
    for (const [at, { id, time }] of items.entries()) {
      const neighbour = items[at + step];
      // A neighbour without a time counts as 0, which is far off, so the row keeps its own label.
      const isClose = neighbour && Math.abs(Number(time) - Number(neighbour.time)) < minute;
      if (!this.labelled.has(id)) this.labelled.set(id, time !== null && !isClose);
    }
    return items.map(({ id, time, row }) => ({
      id,
      // Worded when the row is made, not when the entries are listed, so today's time can become
      // yesterday's.
      row: () => row(this.labelled.get(id) ? DateTimeUtil.formatRelative(time!) : ''),
    }));
  }

  override showOlderMessages(): void | Promise<void> {
    if (this.checkLogin()) return super.showOlderMessages();
  }

  async refreshFromServer(): Promise<void> {
    if (this.checkOnline('网络连接不给力')) await this.fetch();
  }

  private async fetch(): Promise<void> {
    // Only one fetch runs at a time; a call during another ends here.
    if (this.chat.isLoading || !this.checkLogin()) return;
    // Must be asked before the fetch, which may fill the list.
    const isFirst = this.chat.isEmpty;
    this.hasFailed = false;
    this.chat.isLoading = true;
    this.update();
    this.hasFailed = !(await fetchEtcMessages(this.userId!));
    this.chat.isLoading = false;
    this.update();
    // What has just come is read now, however much it is.
    if (isFirst) this.chat.showOlder(Number.POSITIVE_INFINITY);
  }

  private update(): void {
    this.chat.update();
    this.draw();
  }

  private openPlace(place: SimplePlace): void {
    if (this.checkLogin()) this.after(500, () => this.goTo(place));
  }

  private async sendAdvice(text: string): Promise<void> {
    // The bar is there, as this is called only from the bar that `init` sets up.
    const { textBox } = this.bar!;
    if (StringUtil.isEmpty(text)) return Dialogs.alert('系统提示', '提交内容不能为空...', () => textBox.setFocus());
    if (!this.checkLogin()) return;
    await this.line!.send(text, { wait: waitForSending, fail: () => Toast.make('网络不给力', 2000).show() });
  }
}
