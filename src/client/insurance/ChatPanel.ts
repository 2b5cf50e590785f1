import '../core/chat/chat.css';
import { html } from 'lit-html';
import type { InsureChat } from '../../shared/model/insurance/InsureChat';
import type { Insureuser } from '../../shared/model/insurance/Insureuser';
import { timeText } from '../core/chat/chatTime';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { PullList } from '../core/ui/list/PullList';
import { DateTimeUtil } from '../core/util/DateTimeUtil';
import { incomingRow, outgoingRow } from './chatRows';
import { isValid, ManagerChat } from './ManagerChat';

const pageSize = 20;
const labelGap = 60_000;

/** The rows of the chat with one manager. They stay, and grow, while the user looks at a quote or asks for one. */
export class ChatPanel {
  readonly manager: Insureuser;
  readonly chat: ManagerChat;
  readonly element: HTMLElement;
  /** Set by the screen that shows the panel. */
  onResend: (message: InsureChat) => void = () => {};
  private rows: InsureChat[] = [];
  private readonly labelled = new Set<InsureChat>();
  private labelTime = 0;
  private pageCount = 1;
  private isLoading = true;
  private readonly list = new PullList({
    older: async () => {
      this.pageCount++;
      this.showPage();
      return true;
    },
    reach: 75,
    empty: '还没有消息，向客户经理问个好吧',
    rowsClass: 'chat_rows',
  });

  constructor(userId: number, manager: Insureuser) {
    this.manager = manager;
    this.chat = ManagerChat.between(userId, manager.id ?? -1);
    this.chat.watch((added) => this.append(added));
    this.element = this.list.show(null);
    this.showPage();
  }

  /** The first answer has come, or won't: the rows take the order in which they are kept. */
  endLoading(): void {
    this.isLoading = false;
    this.showPage();
  }

  private showPage(): void {
    const { messages, unsent } = this.chat;
    this.rows = [];
    this.labelled.clear();
    this.labelTime = 0;
    this.add(messages.slice(-this.pageCount * pageSize));
    for (const message of unsent.filter(isValid)) {
      this.rows.push(message);
      this.labelled.add(message);
    }
    this.draw();
  }

  private append(messages: readonly InsureChat[]): void {
    this.add(messages);
    this.draw();
    if (messages.length) this.list.scrollToEnd();
  }

  /** A message compares its time with the last label, not with the message before it. */
  private add(messages: readonly InsureChat[]): void {
    for (const message of messages.filter(isValid)) {
      this.rows.push(message);
      const time = DateTimeUtil.tryParseDateTime(message.updateTime)?.getTime();
      if (!message.updateTime && this.element.isConnected) Dialogs.alert('提示', '发生错误，请稍候再试');
      if (time === undefined || time - this.labelTime < labelGap) continue;
      this.labelled.add(message);
      this.labelTime = time;
    }
  }

  private draw(): void {
    this.list.show(this.isLoading && !this.rows.length ? null : this.rows, (message) => this.row(message));
  }

  private row(message: InsureChat) {
    const { chat, labelled, manager } = this;
    const resend = chat.unsent.includes(message) ? () => this.onResend(message) : null;
    return html`${timeText(labelled.has(message) ? (message.updateTime ?? '') : '')}
    ${chat.isIncoming(message) ? incomingRow(message, manager) : outgoingRow(message, resend)}`;
  }
}
