import { MobileConstants_ } from '../../../settings';
import { ServiceConButton } from '../../../shared/_enum/ServiceConEnum';
import { ServiceInfo } from '../../../shared/_enum/ServiceInfo';
import { HomePlace, placeFromToken } from '../../places';
import { AnalyticsUtil } from '../AnalyticsUtil';
import { ask, ignore } from '../calls';
import { MyRPC } from '../MyRPC';
import { MySession } from '../MySession';
import { MyShellEventManager } from '../MyShellEventManager';
import { chatListParam } from '../params';
import { findServiceName } from '../session/appServices';
import { fetchServiceMessages, loadServiceMessages, markPushMessagesRead } from '../session/serviceMessages';
import { endBadge, takeNews } from '../session/serviceNews';
import { Dialogs } from '../ui/dialog/Dialogs';
import { waitForSending } from '../ui/dialog/specialDialogs';
import { Toast } from '../ui/dialog/Toast';
import { StringUtil } from '../util/StringUtil';
import { ButtomBarWidget } from './ButtomBarWidget';
import { ChatList } from './ChatList';
import { replyMsgPanel } from './chatBox';
import { type ChatItem, chatItems } from './chatItems';
import { DeskView } from './DeskView';

export type ServiceButton = (typeof ServiceConButton.values)[number];

const outOfHoursText = `亲爱的用户，您好！${MobileConstants_.appName}在线服务时间为每日早上08:30--晚间21:00，您的疑问在线客服上班后将第一时间给予回复，期间您可点击底部导航栏”知道“查看相关指引，感谢您的使用。`;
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
export abstract class ServiceConsultingView extends DeskView {
  /** Off where pushed messages stay unseen and unread: only the notices of replies are reported then. */
  protected readonly showsPushMessages: boolean = true;
  /** Only news of one group that follow each other closely share a time. */
  protected readonly newsGroup: string | undefined;
  /** What the screen behind a button has to find. */
  protected readonly preparations: ReadonlyMap<ServiceButton, () => void> = new Map();
  private isRestored = false;
  /** Not without a network: nobody could tell the server that the messages are read now. */
  private showsUnread = MyShellEventManager.isOnline;

  override getTitle(): string {
    return findServiceName(this.serviceCode) ?? ServiceInfo.fromCode(this.serviceCode)?.name ?? '';
  }

  override init(): void {
    this.setBackText('服务');
    const kept = this.param(chatListParam);
    this.isRestored = kept?.about === this.serviceCode;
    this.chat = this.isRestored ? kept! : new ChatList(this.serviceCode, this);
    this.chat.source = this;
    this.putParam(chatListParam, this.chat);
    super.init();
    this.takeBack(() => this.onBackButtonPressed());
    if (this.showsUnread) this.takeNews();
    this.atEnd(() => this.showsUnread && endBadge(this.serviceCode));
    this.initChat();
    this.draw();
    if (MySession.openedFromPush) {
      MySession.openedFromPush = false;
      this.after(500, () => this.chat.refresh());
    }
  }

  protected onBackButtonPressed(): void {
    this.goTo(new HomePlace());
  }

  protected initChat(): void {
    if (!this.isRestored && this.showsUnread) markPushMessagesRead(this.serviceCode, !this.showsPushMessages);
    this.showChat(this.hasServiceBar() ? this.buildServiceBar() : undefined);
    if (!this.isRestored && this.hasServiceBar()) this.greet();
  }

  protected override storedItems(): ChatItem[] {
    const messages = loadServiceMessages(this.serviceCode, this.showsUnread);
    const shown = this.showsPushMessages ? messages : { ...messages, pushMessages: [] };
    return chatItems(shown, this.getTitle(), this.newsGroup);
  }

  /** Off for a service without a desk: its chat can only be read. */
  protected hasServiceBar(): boolean {
    return true;
  }

  protected buildServiceBar(): ButtomBarWidget {
    const buttons = ServiceConButton.listByServiceCode(this.serviceCode)
      .filter((button) => button !== ServiceConButton.决定书缴款1)
      .map((button) => ({ label: button.name.replace('1', ''), onTap: () => this.openService(button) }));
    return new ButtomBarWidget(buttons, (text) => this.sendAdvice(text));
  }

  protected openService(button: ServiceButton): void {
    const { place, category, label } = button;
    AnalyticsUtil.trackEventChecked(category, '点击', label);
    this.preparations.get(button)?.();
    if (place) this.leadTo(place);
  }

  protected leadTo(place: string): void {
    if (MySession.loginUser || this.canAsk()) this.after(500, () => this.goTo(placeFromToken(place)!));
  }

  override showOlderMessages(): void {
    // A chat that was left and shown again is as long as it was.
    if (!this.isRestored) super.showOlderMessages();
  }

  async refreshFromServer(): Promise<void> {
    if (!this.canAsk()) return;
    this.showsUnread = true;
    await this.takeNews(ignore);
    await fetchServiceMessages(this.serviceCode, !this.showsPushMessages);
  }

  /** Home may have failed to fetch the messages that its badge announces. */
  private async takeNews(fail?: typeof ignore): Promise<void> {
    if ((await takeNews(this.serviceCode, fail))?.value)
      markPushMessagesRead(this.serviceCode, !this.showsPushMessages);
  }

  protected async sendAdvice(text: string): Promise<void> {
    if (!this.canAsk()) return;
    if (StringUtil.isEmpty(text)) {
      Dialogs.alert('系统提示', '提交内容不能为空...', () => this.bar?.textBox.setFocus());
      return;
    }
    const name = ServiceInfo.fromCode(this.serviceCode)?.name;
    AnalyticsUtil.trackEventChecked(`${name}`, '点击', `${name}-意见反馈-(6)`);
    const fail = () => Toast.make('网络不给力', 2000).show();
    if (await this.line!.send(text, { wait: waitForSending, fail })) await this.tellHours();
  }

  /** Says that nobody will answer at this time of the day. */
  private async tellHours(): Promise<void> {
    const now = await ask(MyRPC.user().getCurrentTime());
    const clock = now?.value?.slice(11, 16);
    if (!clock || (clock > opens && clock < closes)) return;
    this.chat.say(() => replyMsgPanel(outOfHoursText));
  }

  /** Without a network there is no use in offering the login. */
  private canAsk(): boolean {
    return this.checkOnline('请检查您的网络') && this.checkLogin();
  }
}
