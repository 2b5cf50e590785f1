/*
 * Lists what is stored on the phone for this user and adds newer items from the server, with a
 * text bar below for writing to the service's desk. A refresh runs through refresh, fetchInto and
 * fetchNewer: the bound manager is determined first, then services newer than the stored ones are
 * fetched, then the desk's talk, and finally the list is rebuilt from the phone's store. The list
 * itself is held in a page parameter, so a user who returns from a row finds it as it was.
 * MessagesEvent leads to the same rebuild without a request for services.
 */
import { html } from 'lit-html';
import type { InsuranceStoreBean } from '../../shared/model/insurance/InsuranceStoreBean';
import { addInsuranceStoreItems, loadInsuranceStoreInfos } from '../../store/LocalInsuranceStoreInfos';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { ask, ignore } from '../core/calls';
import { DeskLine } from '../core/chat/DeskLine';
import { LoginEvent, MessagesEvent } from '../core/events';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { param } from '../core/params';
import { fetchTalk } from '../core/session/advices';
import { removeNewServiceEntry } from '../core/session/badges';
import { loadHeadImage } from '../core/session/loadHeadImage';
import { endBadge } from '../core/session/serviceNews';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { StringUtil } from '../core/util/StringUtil';
import { HomePlace, InsurancePlace } from '../places';
import { BottomBarView } from './BottomBarView';
import { MyInsuranceUserView } from './MyInsuranceUserView';
import { noManagerPanel } from './noManagerPanel';
import { tell } from './notices';
import { historyPanelParam } from './params';
import { StoreList } from './StoreList';
import { loadStoreItems, markInsuranceMessagesRead, serviceCode } from './storeItems';

/** The list that is shown, or waits for the user to come back from one of its rows. */
const listParam = param<StoreList>('InsuranceSeverScrollPanel', 'SetupAutoInsuranceServeView');
/**
 * Screens that open from a row. While one of them is the current place, stop leaves the list in
 * its parameter.
 */
const rowViews = ['SetupInsuranceInfoView', 'SetupPreferentialActivityView'];

/** The insurance corner: what the user's manager has sent, and the talk with the service's desk. */
export class SetupAutoInsuranceServeView extends MyInsuranceUserView {
  private list: StoreList | undefined;
  /**
   * The refresh under way, shared by callers that come in the meantime; undefined when none runs.
   */
  private fetching: Promise<void> | undefined;
  private readonly bar = new BottomBarView({
    checkLogin: () => this.checkLogin(),
    onSend: (text) => this.sendAdvice(text),
  });
  /**
   * The times are passed as a function rather than a list, so they are read from the store when
   * DeskLine asks for them.
   */
  private readonly line = new DeskLine(serviceCode, this.bar.line, () =>
    loadStoreItems(this.userId).map(({ createTime }) => createTime),
  );

  override getTitle() {
    return '车险服务';
  }

  override init(): void {
    this.setBackText('服务');
    this.takeBack(() => this.goTo(new HomePlace()));
    super.init();
  }

  protected override initForUser(): void {
    endBadge(serviceCode);
    const kept = this.param(listParam);
    const list = kept ?? new StoreList(loadStoreItems(this.userId));
    this.list = list;
    this.putParam(listParam, list);
    // Set for a kept list too: its old function would refresh through the view that made it.
    list.fetchNewer = () => this.refresh(list);
    // A kept list needs just the stored items; a new one asks the server.
    if (kept) this.update();
    else this.refresh(list);
    this.atEnd(() => this.line.leave());
    this.on(MessagesEvent, ({ about }) => {
      if (about !== serviceCode) return;
      this.update();
      this.draw();
      this.line.takeBack();
    });
    const loadPicture = () => loadHeadImage(() => this.draw());
    loadPicture();
    this.on(LoginEvent, loadPicture);
    this.setRightButtonText('历史报价', () => this.openHistory());
    markInsuranceMessagesRead();
    this.withAccountManager(() => this.loadBadges());
  }

  override onLoad(): void {
    super.onLoad();
    if (this.list) this.line.lookBack();
  }

  protected override fileInput(): void {
    this.line.file();
  }

  override stop(): void {
    super.stop();
    if (!rowViews.includes(this.clientFactory.placeController.where?.view ?? '')) this.putParam(listParam, null);
  }

  protected override userContent() {
    // The panel needs proof that there is no manager: an empty list alone may mean that the
    // session hasn't loaded one yet.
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
    // finally clears the field on failure as well, or later pulls would get the old promise
    // instead of a new request.
    this.fetching ??= this.fetchInto(list).finally(() => {
      this.fetching = undefined;
      this.draw();
    });
    return this.fetching;
  }

  private async fetchInto(list: StoreList): Promise<void> {
    list.state = 'loading';
    this.draw();
    // A callback that doesn't run, or finds no network, leaves this false, and the list ends as
    // 'failed'.
    let hasCome = false;
    await this.withAccountManager(async () => {
      hasCome = await this.fetchNewer();
    });
    if (hasCome) removeNewServiceEntry(serviceCode);
    list.state = hasCome ? 'here' : 'failed';
  }

  /** Whether the manager's services have come. */
  private async fetchNewer(): Promise<boolean> {
    if (!this.checkOnline()) return false;
    const services = await this.fetchServices();
    // The desk answers those without a manager, too.
    await fetchTalk(serviceCode);
    // A full phone hasn't kept them.
    this.update(services ?? []);
    return services !== null;
  }

  private async fetchServices(): Promise<readonly InsuranceStoreBean[] | null> {
    const { userId } = this;
    const manager = MySession.accountManager;
    // Having no manager is an answer, not a failure: [] counts as come, null doesn't.
    if (!manager) return [];
    // The newest stored time is where the request starts; null when nothing is stored for this
    // user.
    const since = loadInsuranceStoreInfos(userId)?.newestTime() ?? null;
    const found = await ask(MyRPC.insurance().getStoreServiceList(userId, since, manager.id, since), { fail: ignore });
    if (!found) return null;
    const services = found.value ?? [];
    if (services.length) addInsuranceStoreItems(services, userId);
    return services;
  }

  private update(services: readonly InsuranceStoreBean[] = []): void {
    this.list?.update([...loadStoreItems(this.userId), ...services]);
  }

  private async loadBadges(): Promise<void> {
    if (!this.checkOnline('当前无网络，无法查询未读消息', 2000)) return;
    const unread = await ask(MyRPC.insurance().getNoReadChatInfo(this.userId));
    // Just the first matching entry sets a red point: on '客户经理' if it comes from the user's own
    // manager, on '附近' if from someone else.
    const first = unread?.value?.find(({ isStartClient }) => isStartClient === '1');
    if (first) this.bar.setRedPointVisible(first.fromUid === MySession.accountManager?.id ? '客户经理' : '附近', true);
  }

  private async sendAdvice(text: string): Promise<void> {
    if (StringUtil.isEmpty(text)) return Dialogs.alert('', '提交内容不能为空');
    if (!this.checkLogin()) return;
    await this.line.send(text, { wait: '发送中....', fail: () => tell('网络不给力', 2000) });
  }

  private openHistory(): void {
    AnalyticsUtil.trackEventChecked('门店服务', '点击', '历史报价');
    this.putParam(historyPanelParam, null);
    this.goTo(new InsurancePlace('SetupQuotedHistoryView'));
  }
}
