import { html } from 'lit-html';
import { LoginEvent, MessagesEvent } from '../events';
import { loadHeadImage } from '../session/loadHeadImage';
import { PhoneView } from '../ui/view/PhoneView';
import type { ButtomBarWidget } from './ButtomBarWidget';
import type { ChatList } from './ChatList';
import { type ChatItem, inOrder, welcome } from './chatItems';
import { DeskLine } from './DeskLine';

/** The chat with the desk of one service. It shows what the phone keeps, and follows every change of that. */
export abstract class DeskView extends PhoneView {
  protected abstract readonly service: { readonly code: string };
  /** Set in `init`: the screen's own fields, which say its service, come after these. */
  protected chat!: ChatList;
  protected bar: ButtomBarWidget | undefined;
  protected line: DeskLine | undefined;

  /** What the phone keeps of the service, in any order. */
  protected abstract storedItems(): ChatItem[];

  protected get serviceCode(): string {
    return this.service.code;
  }

  protected override content() {
    return html`${this.chat.element}`;
  }

  protected override footer() {
    return html`${this.bar?.element}`;
  }

  override onLoad(): void {
    super.onLoad();
    this.line?.lookBack();
  }

  protected override fileInput(): void {
    this.line?.file();
  }

  entries() {
    return inOrder(this.storedItems());
  }

  showOlderMessages(): void | Promise<void> {
    this.chat.showOlder();
    this.chat.scrollToTop();
  }

  protected showChat(bar: ButtomBarWidget | undefined): void {
    this.bar = bar;
    this.line = bar && new DeskLine(this.serviceCode, bar, () => this.storedItems().map(({ time }) => time));
    this.chat.update();
    this.atEnd(() => this.line?.leave());
    this.on(MessagesEvent, ({ about }) => {
      if (about !== this.serviceCode) return;
      this.chat.update();
      this.line?.takeBack();
    });
    const loadPicture = () => loadHeadImage(() => this.chat.update());
    loadPicture();
    this.on(LoginEvent, () => {
      // A start without a network can't ask what has arrived.
      this.line?.lookBack();
      loadPicture();
    });
  }

  /** A chat without a word begins with one. */
  protected greet(): void {
    if (this.chat.isEmpty) this.chat.say(welcome());
  }
}
