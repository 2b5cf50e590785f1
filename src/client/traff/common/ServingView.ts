import { html } from 'lit-html';
import type { UadviseComment } from '../../../shared/model/UadviseComment';
import { userInfoStore } from '../../../store/LocalUserInfo';
import { ask, send } from '../../core/calls';
import { type BarButton, ButtomBarWidget } from '../../core/chat/ButtomBarWidget';
import { ChatList } from '../../core/chat/ChatList';
import { type ChatItem, sentItem, talkItems, welcomeItem } from '../../core/chat/chatItems';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';
import { findServiceName } from '../../core/session/appServices';
import { removeNewServiceEntry } from '../../core/session/badges';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { Toast } from '../../core/ui/dialog/Toast';
import { PhoneView } from '../../core/ui/view/PhoneView';
import { HomePlace, UserPlace } from '../../places';
import { handleRemoteFailure, tellBadNetwork } from './handleRemoteFailure';
import { ServingMessages } from './ServingMessages';
import { ServingTalk } from './ServingTalk';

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
export abstract class ServingView extends PhoneView {
  protected abstract readonly service: { readonly code: string; readonly name: string };
  /** Set in `init`: the screen's own fields, which say its service, come after these. */
  protected chat!: ChatList;
  protected talk!: ServingTalk;
  protected messages!: ServingMessages;
  private bar: ButtomBarWidget | undefined;

  override getTitle(): string {
    return findServiceName(this.service.code) ?? this.defaultTitle();
  }

  override init(): void {
    const { code } = this.service;
    this.chat = new ChatList(code, this);
    this.talk = new ServingTalk(code);
    this.messages = new ServingMessages(code);
    this.setBackText('服务');
    this.takeBack(() => this.goTo(new HomePlace()));
    super.init();
    // A start that can't reach the server logs nobody in: the user whom the phone remembers may still read.
    if (!MySession.loginUser && !userInfoStore.load()?.isRemembered()) {
      this.turnGuestAway();
      return;
    }
    removeNewServiceEntry(code);
    this.bar = new ButtomBarWidget(this.tabs(), (text) => this.onSend(text));
    this.openChat();
    this.draw();
  }

  protected override content() {
    return html`${this.bar && this.chat.element}`;
  }

  protected override footer() {
    return html`${this.bar?.element}`;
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

  /** Draws the conversation anew from what the phone keeps. */
  protected renderMessages(): void {
    const items = [...this.cardItems(), ...talkItems(this.talk.shown())];
    this.chat.build(items.length ? items : [welcomeItem()]);
  }

  protected async openChat(): Promise<void> {
    const hasNewReplies = this.messages.collectSessionMessages();
    if (MySession.loginUser && (hasNewReplies || !this.talk.newestAdviceTime())) {
      await this.loadReplies(await this.advicesAtOpening(), true);
    }
    // Also after a failure: what the phone keeps can be read.
    this.renderMessages();
  }

  /** Whose replies are asked for when the screen opens; none after a failure. */
  protected advicesAtOpening(): Promise<UadviseComment[] | undefined> {
    return this.loadAdvices(true);
  }

  /** After which time the user's advices are asked for; null for all. */
  protected advicesSince(): Date | null {
    return this.talk.newestAdviceTime();
  }

  /** Takes over what the user wrote on other phones. Gives the advices that may have new replies. */
  protected async loadAdvices(wait = false): Promise<UadviseComment[] | undefined> {
    const found = await ask(MyRPC.user().getUadviseComments(this.service.code, this.advicesSince()), {
      wait,
      keep: (advices) => this.talk.keepAdvices(advices ?? []),
      fail: handleRemoteFailure,
    });
    return found && (found.value?.length ? found.value : this.talk.pendingAdvices());
  }

  /** Keeps the replies to the advices, and gives the new ones. */
  protected async loadReplies(advices: UadviseComment[] | undefined, wait = false): Promise<ChatItem[]> {
    let fresh: ChatItem[] = [];
    if (!advices) return fresh;
    await ask(MyRPC.user().getComments1(advices), {
      wait,
      keep: (replies) => {
        fresh = talkItems({ advices: [], replies: this.talk.keepReplies(replies ?? []) });
      },
      fail: handleRemoteFailure,
    });
    return fresh;
  }

  showOlderMessages(): void | Promise<void> {
    this.chat.showOlder();
  }

  async refreshFromServer(): Promise<void> {
    if (!this.checkReachable()) return;
    const pushed = await this.messages.loadPushMessages();
    if (pushed) this.chat.append(...pushed, ...(await this.loadReplies(this.talk.pendingAdvices())));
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
    const { code } = this.service;
    textBox.setValue('');
    if (!text) {
      Dialogs.alert('系统提示', '提交内容不能为空...', () => textBox.setFocus());
      return;
    }
    let fail: (failure: unknown) => void = tellBadNetwork;
    const advise = async (nextStep: () => void) => {
      if (await MyRPC.user().isContainEmoji(text)) return undefined;
      nextStep();
      fail = handleRemoteFailure;
      return { id: Number(await MyRPC.user().adviseService(text, code)) };
    };
    const sent = await send(advise, {
      // The box is empty again, so a second tap sends a second message.
      about: advise,
      keep: (advice) => advice && this.chat.append(sentItem(this.talk.keepSent(advice.id, text))),
      fail: (failure) => fail(failure),
    });
    // The user may have written on meanwhile.
    if (!sent) textBox.setValue(text + textBox.getText());
    else if (!sent.value) Toast.make('请不要输入表情', 3000).show();
  }
}
