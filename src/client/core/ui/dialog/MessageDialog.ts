import './MessageDialog.css';
import { html, nothing } from 'lit-html';
import { keyed } from 'lit-html/directives/keyed.js';
import type { SimplePlace } from '../../../../sdk/SimplePlace';
import { clientFactory } from '../../MyFactoryImpl';
import { type Content, shown } from '../content';
import { Overlay } from './Overlay';

type Face = 'loading' | 'progress' | 'alert';

/**
 * A message, a question or a waiting. The app's usual one is `MessageDialog`, which the next screen closes. `show`
 * opens it, the setters that follow in the same chain give it its buttons and handlers:
 *
 *   MessageDialog.show('提示', '是否删除？').setButtons(true, true).setOkHandler(() => this.remove());
 */
export class Dialog extends Overlay {
  private face: Face = 'loading';
  private message: Content | null = null;
  private centered = true;
  private nearTop = false;
  private fontSize = 16;
  private okText = '';
  private cancelText = '';
  private hasOk = false;
  private hasCancel = false;
  private okHandler: (() => void) | null = null;
  private cancelHandler: (() => void) | null = null;
  private okDelay = 0;
  private placeAfterHide: SimplePlace | null = null;
  private hideListener: (() => void) | null = null;
  private backHandler: (() => void) | null = null;
  /** Counts the shows: whoever opened the dialog can tell whether it is still theirs. */
  showNumber = 0;

  constructor() {
    super('MessageDialog');
  }

  /** The panel that covers a screen while its content is on the way. */
  showLoading(): this {
    return this.show(null, null);
  }

  /**
   * Without title and message the loading panel, else a message with a spinner until buttons are
   * asked for. The title is never displayed.
   */
  show(title: string | null, message: Content | null, centered = true, nearTop = false): this {
    this.showNumber++;
    this.face = title === null && message === null ? 'loading' : 'progress';
    this.message = message;
    this.centered = centered;
    this.nearTop = nearTop;
    this.fontSize = 16;
    this.okText = '确定';
    this.cancelText = '取消';
    this.hasOk = this.hasCancel = false;
    this.okHandler = this.cancelHandler = this.backHandler = null;
    this.okDelay = 0;
    this.placeAfterHide = null;
    return this.draw();
  }

  isShowing(showNumber: number): boolean {
    return this.isShown && showNumber === this.showNumber;
  }

  setButtons(ok: boolean, cancel: boolean): this {
    this.hasOk = ok;
    this.hasCancel = cancel;
    if (ok || cancel) this.face = 'alert';
    return this.draw();
  }

  /** `compact` keeps the spinner beside the message. */
  setOkOnly(ok: boolean, compact: boolean): this {
    this.hasOk = ok;
    this.hasCancel = false;
    this.face = compact ? 'progress' : 'alert';
    return this.draw();
  }

  setOkText(text: string): this {
    this.okText = text;
    return this.draw();
  }

  setCancelText(text: string): this {
    this.cancelText = text;
    return this.draw();
  }

  setMessageFontSize(px: number): this {
    this.fontSize = px;
    return this.draw();
  }

  setOkHandler(handler: (() => void) | null): this {
    this.okHandler = handler;
    return this;
  }

  setCancelHandler(handler: (() => void) | null): this {
    this.cancelHandler = handler;
    return this;
  }

  /** Told when the back key closes the dialog. */
  setBackHandler(handler: () => void): this {
    this.backHandler = handler;
    return this;
  }

  /** How long the dialog stays after a tap on OK. */
  setOkDelay(ms: number): this {
    this.okDelay = ms;
    return this;
  }

  /** Where the user goes when this dialog hides, however that happens. */
  setPlaceAfterHide(place: SimplePlace | null): this {
    this.placeAfterHide = place;
    return this;
  }

  /** Told at every hide until it is replaced. */
  setHideListener(listener: (() => void) | null): this {
    this.hideListener = listener;
    return this;
  }

  override hide(): this {
    this.hideListener?.();
    const place = this.placeAfterHide;
    this.placeAfterHide = null;
    super.hide();
    if (place) clientFactory.placeController.goTo(place);
    return this;
  }

  override onBackButtonPressed(): void {
    const { backHandler } = this;
    super.onBackButtonPressed();
    backHandler?.();
  }

  hideAfter(ms: number): this {
    const { showNumber } = this;
    setTimeout(() => this.isShowing(showNumber) && this.hide(), ms);
    return this;
  }

  private onTap(handler: (() => void) | null, delay: number): void {
    const { showNumber } = this;
    handler?.();
    // What the handler has shown stays.
    if (showNumber !== this.showNumber) return;
    if (!delay) {
      this.hide();
      return;
    }
    // The buttons stay until then: a second tap must not do it again.
    this.okHandler = this.cancelHandler = null;
    this.hideAfter(delay);
  }

  private draw(): this {
    this.element.dataset.face = this.face;
    this.showContent(this.face === 'loading' ? loadingPanel : this.messageBox());
    return this.face === 'alert' ? this.takeFocus() : this;
  }

  private messageBox() {
    if (this.face === 'progress') {
      return html`<div class="MessageDialog_progress" role="status"><i class="spinner"></i><span>${shown(this.message)}</span></div>`;
    }
    const buttons = html`<div class="buttons">
      ${this.hasCancel ? html`<button @click=${() => this.onTap(this.cancelHandler, 0)}>${this.cancelText}</button>` : nothing}
      ${this.hasOk ? html`<button class="ok" @click=${() => this.onTap(this.okHandler, this.okDelay)}>${this.okText}</button>` : nothing}
    </div>`;
    const box = html`<div class="box ${this.nearTop ? 'near-top' : ''}" role="alertdialog" aria-modal="true">
      <div class="message ${this.centered ? 'centered' : ''}" style="font-size: ${this.fontSize}px">${shown(this.message)}</div>
      ${this.hasOk || this.hasCancel ? buttons : nothing}
    </div>`;
    // Another message is another box: a quick tap on the last one isn't its answer.
    return html`${keyed(this.showNumber, box)}`;
  }
}

const loadingPanel = html`<div class="loading" role="status"><i class="spinner"></i><span>努力加载中...</span></div>`;

export const MessageDialog = new Dialog();
