import { html } from 'lit-html';
import { userInfoStore } from '../../../store/LocalUserInfo';
import { type BarButton, ButtomBarWidget } from '../../core/chat/ButtomBarWidget';
import { ChatList } from '../../core/chat/ChatList';
import { type ChatItem, talkItems } from '../../core/chat/chatItems';
import { DeskView } from '../../core/chat/DeskView';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';
import { fetchTalk, lastNamedAdviceTime, loadTalk } from '../../core/session/advices';
import { findServiceName } from '../../core/session/appServices';
import { endBadge } from '../../core/session/serviceNews';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { Toast } from '../../core/ui/dialog/Toast';
import { HomePlace, UserPlace } from '../../places';
import { handleRemoteFailure, tellBadNetwork } from './handleRemoteFailure';
import { ServingMessages } from './ServingMessages';

/**
 * The console of a service: the messages that it pushed, and what the user and the police wrote to each other.
 * It opens with what the phone keeps and asks only for what is missing. A console names its service, and its tabs
 * if it has any; how its pushed messages are kept and shown stands in `servingCards.ts`:
 *
 *   export class SetupYcdzServingMainView extends ServingView {
 *     protected override readonly service = ServiceInfo.快撤快赔;
 *   }
 *
 * A console with other cards gives `cardItems`; one that loads in another way gives `openChat` and the two pulls.
 */
export abstract class ServingView extends DeskView {
  protected abstract override readonly service: { readonly code: string; readonly name: string };
  protected messages!: ServingMessages;

  override getTitle(): string {
    return findServiceName(this.serviceCode) ?? this.defaultTitle();
  }

  override init(): void {
    this.chat = new ChatList(this.serviceCode, this);
    this.messages = new ServingMessages(this.serviceCode);
    this.setBackText('服务');
    this.takeBack(() => this.goTo(new HomePlace()));
    super.init();
    // A start that can't reach the server logs nobody in: the user whom the phone remembers may still read.
    if (!MySession.loginUser && !userInfoStore.load()?.isRemembered()) {
      this.turnGuestAway();
      return;
    }
    endBadge(this.serviceCode);
    this.openChat();
    this.draw();
  }

  protected override content() {
    return html`${this.bar && this.chat.element}`;
  }

  protected turnGuestAway(): void {
    this.goToAfterLoading(new UserPlace('SetupLoginView'));
  }

  /** For a city that doesn't list the service. */
  protected defaultTitle(): string {
    return this.service.name;
  }

  /** Without tabs the bar is the line to write in. */
  protected tabs(): BarButton[] {
    return [];
  }

  protected cardItems(): ChatItem[] {
    return this.messages.storedItems();
  }

  protected override storedItems(): ChatItem[] {
    const talk = loadTalk(this.serviceCode);
    const ids = new Set(talk.advices.map(({ adviseId }) => adviseId));
    const replies = talk.replies.filter(({ adviseId }) => ids.has(adviseId));
    return [...this.cardItems(), ...talkItems({ ...talk, replies })];
  }

  protected async openChat(): Promise<void> {
    const hasNewReplies = this.messages.collectSessionMessages();
    this.chat.isLoading = true;
    this.showChat(this.buildBar());
    if (MySession.loginUser && (hasNewReplies || !loadTalk(this.serviceCode).advices.length))
      await this.fetchTalk(true);
    // Also after a failure: what the phone keeps can be read.
    this.chat.isLoading = false;
    this.greet();
  }

  protected buildBar(): ButtomBarWidget {
    return new ButtomBarWidget(this.tabs(), (text) => this.onSend(text));
  }

  /** After which time the user's advices are asked for, where the phone knows none. */
  protected oldestAdviceTime(): Date | null {
    return null;
  }

  /** Takes over what the user wrote on other phones, and the replies. */
  protected async fetchTalk(wait = false): Promise<void> {
    const options = { wait, fail: handleRemoteFailure };
    const since = lastNamedAdviceTime(this.serviceCode) ?? this.oldestAdviceTime();
    await fetchTalk(this.serviceCode, options, since);
  }

  async refreshFromServer(): Promise<void> {
    if (this.checkReachable() && (await this.messages.loadPushMessages())) await this.fetchTalk();
  }

  /** Whether the server knows the user; if not, says why. */
  protected checkReachable(): boolean {
    return MySession.loginUser !== null || (this.checkOnline() && this.checkLogin());
  }

  private onSend(text: string): void {
    const isOnline = this.checkOnline('网络连接不给力');
    if (MySession.loginUser) this.sendAdvice(text.trim());
    else if (isOnline) this.goToAfterLoading(new UserPlace('SetupLoginView'));
  }

  private async sendAdvice(text: string): Promise<void> {
    const { textBox } = this.bar!;
    if (!text) {
      textBox.setValue('');
      Dialogs.alert('系统提示', '提交内容不能为空...', () => textBox.setFocus());
      return;
    }
    let fail: (failure: unknown) => void = tellBadNetwork;
    const isFit = async () => {
      const hasEmoji = await MyRPC.user().isContainEmoji(text);
      fail = handleRemoteFailure;
      return !hasEmoji;
    };
    const isSent = await this.line!.send(text, { isFit, fail: (failure) => fail(failure) });
    if (isSent === false) Toast.make('请不要输入表情', 3000).show();
  }
}
