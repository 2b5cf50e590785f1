import { html } from 'lit-html';
import { MobileConstants_ } from '../../../settings';
import { ServiceConButton } from '../../../shared/_enum/ServiceConEnum';
import { ServiceInfo } from '../../../shared/_enum/ServiceInfo';
import { UadviseComment } from '../../../shared/model/UadviseComment';
import { HomePlace, placeFromToken } from '../../places';
import { punishBookPanelParam } from '../../violations/params';
import { AnalyticsUtil } from '../AnalyticsUtil';
import { checkLoginEnded, handleFailure } from '../MyAsyncCallback';
import { MyRPC } from '../MyRPC';
import { MySession } from '../MySession';
import { MyShellEventManager } from '../MyShellEventManager';
import { chatListParam, serviceCodeParam } from '../params';
import { storeUadviseComments } from '../session/advices';
import { getAppServicesByCity } from '../session/appServices';
import { removeNewServiceEntry } from '../session/badges';
import {
  fetchServiceMessages,
  loadServiceMessages,
  markPushMessagesRead,
  type ServiceMessages,
} from '../session/serviceMessages';
import { Dialogs } from '../ui/dialog/Dialogs';
import { MiniMessageDialog } from '../ui/dialog/specialDialogs';
import { Toast } from '../ui/dialog/Toast';
import { PhoneView } from '../ui/view/PhoneView';
import { DateTimeUtil } from '../util/DateTimeUtil';
import { StringUtil } from '../util/StringUtil';
import { ButtomBarWidget } from './ButtomBarWidget';
import { ChatList } from './ChatList';
import { replyMsgPanel } from './chatBox';
import { adviceItem, type ChatItem, chatItems } from './chatItems';
import { prepareServiceButton } from './serviceButtons';

export type ServiceButton = (typeof ServiceConButton.values)[number];

const outOfHoursText =
  '亲爱的用户，您好！Lunvik在线服务时间为每日早上08:30--晚间21:00，您的疑问在线客服上班后将第一时间给予回复，期间您可点击底部导航栏”知道“查看相关指引，感谢您的使用。';
/** The desk is there between these times of the day, not at them. */
const [opens, closes] = ['08:30', '21:00'];

/**
 * The chat with the desk of one service: its news, the messages that it pushed, and what the user and
 * the desk wrote to each other. At the foot stand the buttons of the service. A screen says which
 * service it is for, and changes only what its service does differently:
 *
 *   export class SetupPwtServiceView extends ServiceConsultingView {
 *     protected override readonly service = ServiceInfo.拍违停;
 *   }
 */
export abstract class ServiceConsultingView extends PhoneView {
  /** Counts when nobody has opened the screen for a service: after a reload of the page. */
  protected abstract readonly service: { readonly code: string };
  protected chat = new ChatList(this);
  private bar: ButtomBarWidget | undefined;
  private isRestored = false;

  protected get serviceCode(): string {
    return this.param(serviceCodeParam) ?? this.service.code;
  }

  override getTitle(): string {
    const services = getAppServicesByCity().get(MySession.getCurrentCity() ?? '');
    const service = services?.find(({ serviceCode }) => serviceCode === this.serviceCode);
    return service?.serviceName ?? ServiceInfo.fromCode(this.serviceCode)?.name ?? '';
  }

  override init(): void {
    this.setBackText('服务');
    super.init();
    this.onBack(() => this.onBackButtonPressed());
    removeNewServiceEntry(this.serviceCode);
    this.initChat();
    this.draw();
    if (MySession.openedFromPush) {
      MySession.openedFromPush = false;
      this.after(500, () => this.chat.refresh());
    }
  }

  override stop(): void {
    super.stop();
    this.putParam(chatListParam, this.chat);
  }

  protected override content() {
    return html`${this.chat.element}`;
  }

  protected override footer() {
    return html`${this.bar?.element}`;
  }

  protected onBackButtonPressed(): void {
    this.clientFactory.removeParams(serviceCodeParam);
    this.goTo(new HomePlace());
  }

  protected initChat(): void {
    this.backPanel.setTapHandler(() => this.onBackButtonPressed());
    const kept = this.param(chatListParam);
    if (kept) {
      this.isRestored = true;
      this.chat = kept;
      kept.pulls = this;
    } else {
      if (MyShellEventManager.isOnline) markPushMessagesRead(this.serviceCode);
      this.loadMessages();
    }
    if (this.hasServiceBar()) this.bar = this.buildServiceBar();
  }

  protected loadMessages(): void {
    const items = this.storedItems();
    this.chat.build(items.length || !this.hasServiceBar() ? items : [welcome()]);
  }

  /** What the phone keeps of the service. */
  protected storedItems(): ChatItem[] {
    return this.itemsOf(loadServiceMessages(this.serviceCode));
  }

  protected itemsOf(messages: ServiceMessages): ChatItem[] {
    return chatItems(messages, this.getTitle());
  }

  /** Off for a service without a desk: its chat can only be read. */
  protected hasServiceBar(): boolean {
    return true;
  }

  protected buildServiceBar(): ButtomBarWidget {
    this.putParam(punishBookPanelParam, null);
    const buttons = ServiceConButton.listByServiceCode(this.serviceCode)
      .filter((button) => button !== ServiceConButton.决定书缴款1)
      .map((button) => ({ label: button.name.replace('1', ''), onTap: () => this.openService(button) }));
    return new ButtomBarWidget(buttons, (text) => this.sendAdvice(text));
  }

  protected openService({ name, place, category, label }: ServiceButton): void {
    AnalyticsUtil.trackEventChecked(category, '点击', label);
    prepareServiceButton(name);
    if (place && this.checkLogin()) this.after(500, () => this.goTo(placeFromToken(place)!));
  }

  showOlderMessages(): void {
    // A chat that was left and shown again is as long as it was.
    if (!this.isRestored) this.chat.showOlder();
  }

  async refreshFromServer(): Promise<void> {
    if (!this.canAsk()) return;
    const found = await fetchServiceMessages(this.serviceCode);
    if (found) this.chat.append(...this.itemsOf(found));
  }

  protected async sendAdvice(text: string): Promise<void> {
    // The Enter key still reaches the line while the last text is on its way.
    if (MiniMessageDialog.isShown || !this.canAsk()) return;
    if (StringUtil.isEmpty(text)) {
      Dialogs.alert('系统提示', '提交内容不能为空...', () => this.bar?.textBox.setFocus());
      return;
    }
    const { serviceCode } = this;
    const name = ServiceInfo.fromCode(serviceCode)?.name;
    AnalyticsUtil.trackEventChecked(`${name}`, '点击', `${name}-意见反馈-(6)`);
    MiniMessageDialog.show('发送中....');
    const id = await MyRPC.user()
      .adviseService(text, serviceCode)
      .catch((failure) => {
        if (!checkLoginEnded(failure)) Toast.make('网络不给力', 2000).show();
      })
      .finally(() => MiniMessageDialog.hide());
    if (id === undefined) return;

    const adviseTime = new Date();
    const advice = { adviseId: Number(id), adviseText: text, adviseTime, serviceType: serviceCode };
    const userId = MySession.getUserId();
    storeUadviseComments(serviceCode, [new UadviseComment({ ...advice, userId, showStatus: 1, status: 0 })]);
    // What was just sent tells its time apart from the talk before it.
    this.chat.append({ ...adviceItem(text, adviseTime), group: 'sent' });
    this.bar?.textBox.setValue('');
    await this.tellHours();
  }

  /** Says that nobody will answer at this time of the day. */
  private async tellHours(): Promise<void> {
    const now = await MyRPC.user().getCurrentTime().catch(handleFailure);
    const clock = now?.slice(11, 16);
    if (!clock || (clock > opens && clock < closes)) return;
    this.chat.append({ time: new Date(), row: () => replyMsgPanel(outOfHoursText) });
  }

  private canAsk(): boolean {
    if (!this.checkLogin()) return false;
    const { isOnline } = MyShellEventManager;
    if (!isOnline) Toast.make('请检查您的网络', 3000).show();
    return isOnline;
  }
}

function welcome(): ChatItem {
  const time = new Date();
  return { time, row: () => replyMsgPanel(MobileConstants_.welcomeText, DateTimeUtil.formatMonthDayTime(time)) };
}
