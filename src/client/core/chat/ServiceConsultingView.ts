import { html } from 'lit-html';
import { ServiceConButton } from '../../../shared/_enum/ServiceConEnum';
import { ServiceInfo } from '../../../shared/_enum/ServiceInfo';
import { HomePlace, placeFromToken } from '../../places';
import { punishBookPanelParam } from '../../violations/params';
import { AnalyticsUtil } from '../AnalyticsUtil';
import { ask, send } from '../calls';
import { clientFactory } from '../MyFactoryImpl';
import { MyRPC } from '../MyRPC';
import { MySession } from '../MySession';
import { MyShellEventManager } from '../MyShellEventManager';
import { chatListParam } from '../params';
import { storeSentAdvice } from '../session/advices';
import { findServiceName } from '../session/appServices';
import { removeNewServiceEntry } from '../session/badges';
import {
  fetchServiceMessages,
  loadServiceMessages,
  markPushMessagesRead,
  type ServiceMessages,
} from '../session/serviceMessages';
import { Dialogs } from '../ui/dialog/Dialogs';
import { waitForSending } from '../ui/dialog/specialDialogs';
import { Toast } from '../ui/dialog/Toast';
import { PhoneView } from '../ui/view/PhoneView';
import { StringUtil } from '../util/StringUtil';
import { ButtomBarWidget } from './ButtomBarWidget';
import { ChatList } from './ChatList';
import { replyMsgPanel } from './chatBox';
import { type ChatItem, chatItems, sentItem, welcomeItem } from './chatItems';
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
  protected abstract readonly service: { readonly code: string };
  /** Set in `init`: the screen's own fields, which say its service, come after these. */
  protected chat!: ChatList;
  /** Off where pushed messages stay unseen and unread: only the notices of replies are reported then. */
  protected readonly showsPushMessages: boolean = true;
  private bar: ButtomBarWidget | undefined;
  private isRestored = false;

  protected get serviceCode(): string {
    return this.service.code;
  }

  override getTitle(): string {
    return findServiceName(this.serviceCode) ?? ServiceInfo.fromCode(this.serviceCode)?.name ?? '';
  }

  override init(): void {
    this.setBackText('服务');
    this.takeChat();
    super.init();
    this.onBack(() => this.onBackButtonPressed());
    // Without a network the unread messages aren't shown yet.
    if (MyShellEventManager.isOnline) removeNewServiceEntry(this.serviceCode);
    this.initChat();
    this.draw();
    if (MySession.openedFromPush) {
      MySession.openedFromPush = false;
      this.after(500, () => this.chat.refresh());
    }
  }

  protected override content() {
    return html`${this.chat.element}`;
  }

  protected override footer() {
    return html`${this.bar?.element}`;
  }

  protected onBackButtonPressed(): void {
    this.goTo(new HomePlace());
  }

  private takeChat(): void {
    const kept = keptChat(this.serviceCode);
    this.isRestored = kept !== undefined;
    this.chat = kept ?? new ChatList(this.serviceCode, this);
    this.chat.pulls = this;
    this.putParam(chatListParam, this.chat);
  }

  protected initChat(): void {
    this.backPanel.setTapHandler(() => this.onBackButtonPressed());
    if (!this.isRestored) {
      if (MyShellEventManager.isOnline) markPushMessagesRead(this.serviceCode, !this.showsPushMessages);
      this.loadMessages();
    }
    if (this.hasServiceBar()) this.bar = this.buildServiceBar();
  }

  protected loadMessages(): void {
    const items = this.storedItems();
    this.chat.build(items.length || !this.hasServiceBar() ? items : [welcomeItem()]);
  }

  /** What the phone keeps of the service. */
  protected storedItems(): ChatItem[] {
    return this.itemsOf(loadServiceMessages(this.serviceCode));
  }

  protected itemsOf(messages: ServiceMessages): ChatItem[] {
    return chatItems(this.showsPushMessages ? messages : { ...messages, pushMessages: [] }, this.getTitle());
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
    if (place && (MySession.loginUser || this.canAsk())) this.after(500, () => this.goTo(placeFromToken(place)!));
  }

  showOlderMessages(): void {
    // A chat that was left and shown again is as long as it was.
    if (!this.isRestored) this.chat.showOlder();
  }

  async refreshFromServer(): Promise<void> {
    if (!this.canAsk()) return;
    const found = await fetchServiceMessages(this.serviceCode, !this.showsPushMessages);
    if (found) this.chat.append(...this.itemsOf(found));
  }

  protected async sendAdvice(text: string): Promise<void> {
    if (!this.canAsk()) return;
    if (StringUtil.isEmpty(text)) {
      Dialogs.alert('系统提示', '提交内容不能为空...', () => this.bar?.textBox.setFocus());
      return;
    }
    const { serviceCode } = this;
    const name = ServiceInfo.fromCode(serviceCode)?.name;
    const advise = () => {
      AnalyticsUtil.trackEventChecked(`${name}`, '点击', `${name}-意见反馈-(6)`);
      return MyRPC.user().adviseService(text, serviceCode);
    };
    const sent = await send(advise, {
      wait: waitForSending,
      keep: (id) => keepAdvice(serviceCode, Number(id), text),
      fail: () => Toast.make('网络不给力', 2000).show(),
    });
    if (!sent) return;
    // The user may have written on meanwhile.
    if (this.bar?.textBox.getText() === text) this.bar.textBox.setValue('');
    await this.tellHours();
  }

  /** Says that nobody will answer at this time of the day. */
  private async tellHours(): Promise<void> {
    const now = await ask(MyRPC.user().getCurrentTime());
    const clock = now?.value?.slice(11, 16);
    if (!clock || (clock > opens && clock < closes)) return;
    this.chat.append({ time: new Date(), row: () => replyMsgPanel(outOfHoursText) });
  }

  /** Without a network there is no use in offering the login. */
  private canAsk(): boolean {
    return this.checkOnline('请检查您的网络') && this.checkLogin();
  }
}

function keptChat(serviceCode: string): ChatList | undefined {
  const chat = clientFactory.getParam(chatListParam);
  return chat?.serviceCode === serviceCode ? chat : undefined;
}

/** The chat may be another one by now than that in which the user wrote; one that is built later reads the store. */
function keepAdvice(serviceCode: string, adviseId: number, adviseText: string): void {
  const advice = storeSentAdvice(serviceCode, adviseId, adviseText);
  keptChat(serviceCode)?.append(sentItem(advice));
}
