import '../core/chat/chat.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import type { SimplePlace } from '../../sdk/SimplePlace';
import { EtcBean } from '../../shared/model/etc/EtcBean';
import { send } from '../core/calls';
import { ButtomBarWidget } from '../core/chat/ButtomBarWidget';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { findServiceName } from '../core/session/appServices';
import { removeNewServiceEntry } from '../core/session/badges';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { waitForSending } from '../core/ui/dialog/specialDialogs';
import { Toast } from '../core/ui/dialog/Toast';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { PullList } from '../core/ui/list/PullList';
import { PhoneView } from '../core/ui/view/PhoneView';
import { StringUtil } from '../core/util/StringUtil';
import { EtcPlace, HomePlace, UserPlace } from '../places';
import { fetchEtcMessages, keepAdvice, loadEtcMessages, serviceCode } from './etcMessages';
import { etcWidget } from './etcWidget';

const pageSize = 10;
const buttons = [
  ['查询缴纳', 'SetupQueryContributeView'],
  ['收费标准', 'SetupEtcStanderView'],
  ['营业网点', 'SetupEtcYywdView'],
] as const;

/** The toll card's notices, with what the user and the desk wrote to each other. */
export class SetupEtcVecListView extends PhoneView {
  private readonly userId = MySession.getUserId();
  /** What the phone keeps and doesn't show yet, the oldest first. */
  private readonly older = this.userId === null ? [] : loadEtcMessages(this.userId);
  private readonly shown: { readonly item: EtcBean; readonly row: TemplateResult }[] = [];
  private lastFetch: 'running' | 'failed' | 'done' = 'done';
  private readonly list = new PullList({
    older: async () => this.checkLogin() && this.showOlder(),
    newer: async () => this.checkOnline('网络连接不给力') && this.fetch(),
    reach: 65,
    rowsClass: 'chat_rows',
    empty: '暂未有相关信息',
  });
  private readonly bar = new ButtomBarWidget(
    buttons.map(([label, view]) => ({ label, onTap: () => this.openPlace(new EtcPlace(view)) })),
    (text) => this.sendAdvice(text),
  );

  override getTitle() {
    return findServiceName(serviceCode) ?? 'ETC缴纳';
  }

  override init(): void {
    this.setBackText('服务');
    super.init();
    this.takeBack(() => this.goTo(new HomePlace('SetupHomeView')));
    if (this.userId === null) {
      this.goToAfterLoading(new UserPlace('SetupLoginView'));
      return;
    }
    removeNewServiceEntry(serviceCode);
    this.showOlder();
    this.fetch();
  }

  protected override content() {
    const { shown, lastFetch } = this;
    if (!shown.length && lastFetch === 'failed') return noDataWidget('加载失败', 'error', () => this.fetch());
    return html`${this.list.show(!shown.length && lastFetch === 'running' ? null : shown, ({ row }) => row)}`;
  }

  protected override footer() {
    return this.userId === null ? nothing : html`${this.bar.element}`;
  }

  private openPlace(place: SimplePlace): void {
    if (this.checkLogin()) this.after(500, () => this.goTo(place));
  }

  private showOlder(): boolean {
    for (const item of this.older.splice(-pageSize).reverse()) {
      this.shown.unshift({ item, row: etcWidget(item, this.shown[0]?.item) });
    }
    this.draw();
    return this.older.length > 0;
  }

  private async fetch(): Promise<boolean> {
    if (this.lastFetch === 'running' || !this.checkLogin()) return true;
    this.lastFetch = 'running';
    this.draw();
    const fresh = await fetchEtcMessages(this.userId!);
    this.lastFetch = fresh ? 'done' : 'failed';
    this.append(fresh ?? []);
    return true;
  }

  private async sendAdvice(text: string): Promise<void> {
    const { textBox } = this.bar;
    if (StringUtil.isEmpty(text)) return Dialogs.alert('系统提示', '提交内容不能为空...', () => textBox.setFocus());
    if (!this.checkLogin()) return;
    const advise = async () =>
      EtcBean.fromSentAdvice((await MyRPC.user().adviseService(text, serviceCode)) ?? '', text);
    const sent = await send(advise, {
      wait: waitForSending,
      keep: (advice) => {
        keepAdvice(this.userId!, advice);
        this.append([advice], this.shown.at(-1)?.item);
      },
      fail: () => Toast.make('网络不给力', 2000).show(),
    });
    // The user may have written on meanwhile.
    if (sent && textBox.getText() === text) textBox.setValue('');
  }

  private append(items: readonly EtcBean[], before?: EtcBean): void {
    this.shown.push(...items.map((item, at) => ({ item, row: etcWidget(item, items[at - 1] ?? before) })));
    this.draw();
    if (items.length) this.list.scrollToEnd();
  }
}
