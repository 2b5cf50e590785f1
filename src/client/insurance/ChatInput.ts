/*
 * Puts a button for more in front of the shared text line and shows or hides the picture and
 * enquiry buttons below it. Open or closed is the only state, and each change of it draws the
 * whole foot again.
 */
import './ChatInput.css';
import { html, render } from 'lit-html';
import { ButtomBarWidget } from '../core/chat/ButtomBarWidget';
import type { MTextBox } from '../core/ui/form/MTextBox';
import { icon } from './icons';

interface ChatInputOptions {
  readonly onSend: (text: string) => void;
  readonly onPicture: () => void;
  readonly onEnquiry: () => void;
}

/** The foot of the chat with a manager: a line to write in, and behind "+" what else can be sent. */
export class ChatInput {
  readonly element = document.createElement('div');
  readonly textBox: MTextBox;
  isOpen = false;
  private readonly line: ButtomBarWidget;
  private readonly options: ChatInputOptions;

  constructor(options: ChatInputOptions) {
    this.options = options;
    this.line = new ButtomBarWidget([], options.onSend);
    this.textBox = this.line.textBox;
    this.element.className = 'ChatInput';
    // Makes the first drawing, so it has to come after `line` and `options` are set.
    this.setOpen(false);
  }

  setOpen(isOpen: boolean): void {
    this.isOpen = isOpen;
    // The same line element is put in at each drawing, so what the user has typed stays. Choosing
    // a picture or an enquiry doesn't close the extras; that takes another `setOpen(false)`.
    render(
      html`<button class="ChatInput_more" aria-label="更多" aria-expanded=${isOpen} @click=${() => this.setOpen(!isOpen)}>
          <img src="images/2.0/bx/${isOpen ? 'xiala' : 'jia'}.png" width="22" height="22" alt="" />
        </button>
        ${this.line.element}
        <div class="ChatInput_extras" ?hidden=${!isOpen}>
          <button @click=${this.options.onPicture}>${icon.photo}图片</button>
          <button @click=${this.options.onEnquiry}>${icon.calculator}车险询价</button>
        </div>`,
      this.element,
    );
  }
}
