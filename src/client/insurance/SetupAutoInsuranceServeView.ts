import { html } from 'lit-html';
import { UadviseComment } from '../../shared/model/UadviseComment';
import { addInsuranceStoreItems, loadInsuranceStoreInfos } from '../../store/LocalInsuranceStoreInfos';
import { loadUserAdviseInfo } from '../../store/LocalUserAdviseInfo';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { ask, ignore, send } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { param } from '../core/params';
import { mergeAdviseReplies, storeAdviseComments, storeUadviseComments } from '../core/session/advices';
import { removeNewServiceEntry } from '../core/session/badges';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { StringUtil } from '../core/util/StringUtil';
import { HomePlace, InsurancePlace } from '../places';
import { BottomBarView } from './BottomBarView';
import { MyInsuranceUserView } from './MyInsuranceUserView';
import { noManagerPanel } from './noManagerPanel';
import { tell } from './notices';
import { historyPanelParam } from './params';
import { StoreList } from './StoreList';
import { adviceItem, loadStoreItems, markInsuranceMessagesRead, replyItem, serviceCode } from './storeItems';

/** The list that is shown, or waits for the user to come back from one of its rows. */
const listParam = param<StoreList>('InsuranceSeverScrollPanel', 'SetupAutoInsuranceServeView');
const rowViews = ['SetupInsuranceInfoView', 'SetupPreferentialActivityView'];

/** The insurance corner: what the user's manager has sent, and the talk with the service's desk. */
export class SetupAutoInsuranceServeView extends MyInsuranceUserView {
  private list: StoreList | undefined;
  private fetching: Promise<void> | undefined;
  private readonly bar = new BottomBarView({
    checkLogin: () => this.checkLogin(),
    onSend: (text) => this.sendAdvice(text),
  });

  override getTitle() {
    return '车险服务';
  }

  override init(): void {
    this.setBackText('服务');
    this.takeBack(() => this.goTo(new HomePlace()));
    super.init();
  }

  protected override initForUser(): void {
    removeNewServiceEntry(serviceCode);
    const kept = this.param(listParam);
    const list = kept ?? new StoreList(loadStoreItems(this.userId));
    this.list = list;
    this.putParam(listParam, list);
    list.fetchNewer = () => this.refresh(list);
    if (!kept) this.refresh(list);
    this.setRightButtonText('历史报价', () => this.openHistory());
    markInsuranceMessagesRead();
    this.withAccountManager(() => this.loadBadges());
  }

  override stop(): void {
    super.stop();
    if (!rowViews.includes(this.clientFactory.placeController.where?.view ?? '')) this.putParam(listParam, null);
  }

  protected override userContent() {
    if (this.list?.isEmpty && MySession.accountManagerLoaded && !MySession.accountManager) {
      return noManagerPanel('亲，绑定客户经理后才能接收门店服务信息。');
    }
    return html`${this.list?.draw()}`;
  }

  protected override footer() {
    return html`${this.bar.element}`;
  }

  protected override onManagerFailure(): void {
    tell('网络不给力', 2000);
  }

  /** One at a time: two would bring the same items. */
  private refresh(list: StoreList): Promise<void> {
    this.fetching ??= this.withAccountManager(() => this.fetchNewer(list)).finally(() => {
      this.fetching = undefined;
      list.isLoading = false;
      this.draw();
    });
    return this.fetching;
  }

  private async fetchNewer(list: StoreList): Promise<void> {
    const { userId } = this;
    const manager = MySession.accountManager;
    if (!this.checkOnline() || !manager) return;
    const since = loadInsuranceStoreInfos(userId)?.newestTime() ?? null;
    const found = await ask(MyRPC.insurance().getStoreServiceList(userId, since, manager.id, since), { fail: ignore });
    if (!found) return;
    const services = found.value ?? [];
    const pending = loadUserAdviseInfo(serviceCode, userId)?.getPendingSentAdvices() ?? [];
    if (services.length) addInsuranceStoreItems(services, userId);
    const replies = pending.length ? await this.fetchReplies(pending) : [];
    list.append([...services, ...replies.map(replyItem)]);
  }

  private async fetchReplies(pending: UadviseComment[]) {
    const replies = (await ask(MyRPC.user().getComments1(pending)))?.value ?? [];
    mergeAdviseReplies(serviceCode, replies);
    return storeAdviseComments(serviceCode, replies);
  }

  private async loadBadges(): Promise<void> {
    if (!this.checkOnline('当前无网络，无法查询未读消息', 2000)) return;
    const unread = await ask(MyRPC.insurance().getNoReadChatInfo(this.userId));
    const first = unread?.value?.find(({ isStartClient }) => isStartClient === '1');
    if (first) this.bar.setRedPointVisible(first.fromUid === MySession.accountManager?.id ? '客户经理' : '附近', true);
  }

  private async sendAdvice(text: string): Promise<void> {
    if (StringUtil.isEmpty(text)) return Dialogs.alert('', '提交内容不能为空');
    if (!this.checkLogin()) return;
    const sent = await send(() => MyRPC.user().adviseService(text, serviceCode), {
      wait: '发送中....',
      keep: (id) => this.keepAdvice(Number(id), text),
      fail: () => tell('网络不给力', 2000),
    });
    if (!sent) return;
    // The user may have written on meanwhile.
    if (this.bar.textBox.getText() === text) this.bar.textBox.setValue('');
    this.draw();
  }

  /** The list may be another one by now; one that is built later reads the store. */
  private keepAdvice(adviseId: number, adviseText: string): void {
    const about = { serviceType: serviceCode, userId: this.userId, status: 0 };
    const advice = new UadviseComment({ ...about, adviseId, adviseText, adviseTime: new Date() });
    storeUadviseComments(serviceCode, [advice]);
    this.param(listParam)?.appendOwn(adviceItem(advice));
  }

  private openHistory(): void {
    AnalyticsUtil.trackEventChecked('门店服务', '点击', '历史报价');
    this.putParam(historyPanelParam, null);
    this.goTo(new InsurancePlace('SetupQuotedHistoryView'));
  }
}
