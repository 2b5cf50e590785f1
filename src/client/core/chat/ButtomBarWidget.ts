import './ButtomBarWidget.css';
import { html, nothing, render } from 'lit-html';
import type { Content } from '../ui/content';
import { MTextBox, type TextBoxOptions } from '../ui/form/MTextBox';
import { icon } from '../ui/icons';

export interface BarButton {
  readonly label: Content;
  readonly onTap: () => void;
}

const doubleTap = { onEmptyLine: 1000, onSameText: 350 };

/** The foot of a chat: what the service offers, or a line to write to its desk. The first key changes between them. */
export class ButtomBarWidget {
  readonly element = document.createElement('div');
  readonly textBox: MTextBox;
  private readonly buttons: readonly BarButton[];
  private readonly onSend: (text: string) => void;
  private isWriting: boolean;
  private last = { text: '', time: 0 };

  /** Without buttons the line is all there is. */
  constructor(
    buttons: readonly BarButton[],
    onSend: (text: string) => void,
    line: TextBoxOptions = { title: '咨询内容' },
  ) {
    this.textBox = new MTextBox(line);
    this.buttons = buttons;
    this.onSend = onSend;
    this.isWriting = !buttons.length;
    this.element.className = 'ButtomBarWidget';
    this.draw();
  }

  /** The line with what was written there earlier. */
  showText(text: string): void {
    this.textBox.setValue(text);
    this.isWriting = true;
    this.draw();
  }

  private draw(): void {
    render(
      html`${this.buttons.length ? this.toggle() : nothing} ${this.isWriting ? this.line() : this.buttonRow()}`,
      this.element,
    );
  }

  private toggle() {
    const change = () => {
      this.isWriting = !this.isWriting;
      this.draw();
      if (this.isWriting) this.textBox.setFocus();
    };
    return html`<button
      class="ButtomBarWidget_switch"
      aria-label="输入文字"
      aria-pressed=${this.isWriting}
      @click=${change}
    >
      ${icon.keyboard}
    </button>`;
  }

  private line() {
    const send = (event: Event) => {
      event.preventDefault();
      const text = this.textBox.getText();
      const age = Date.now() - this.last.time;
      // The second of two quick taps: the first one has emptied the line, or has failed and given its text back.
      if (!text && age < doubleTap.onEmptyLine) return;
      if (text === this.last.text && age < doubleTap.onSameText) return;
      if (text) this.last = { text, time: Date.now() };
      this.onSend(text);
    };
    return html`<form class="ButtomBarWidget_input" @submit=${send}>
      ${this.textBox.element}
      <button class="ButtomBarWidget_send" @mousedown=${keepKeyboard}>发送</button>
    </form>`;
  }

  private buttonRow() {
    return html`<div class="ButtomBarWidget_menu">
      ${this.buttons.map(({ label, onTap }) => html`<button class="ButtomBarWidget_menuButton" @click=${onTap}>${label}</button>`)}
    </div>`;
  }
}

/** The user may want to write on: the line keeps the focus. */
const keepKeyboard = (event: Event) => event.preventDefault();
