import './ValidateCodeBox.css';
import { html, render } from 'lit-html';
import { MyRPC } from '../../MyRPC';
import { MyShellEventManager } from '../../MyShellEventManager';
import { Dialogs } from '../dialog/Dialogs';
import { icon } from '../icons';
import { MTextBox } from './MTextBox';

/** The server forgets a code as soon as it draws the next one: time for the last one to be answered. */
const loadDelay = 200;

/** Four characters, read from a picture that the server draws anew for each try. */
export class ValidateCodeBox {
  readonly element = document.createElement('div');
  readonly title = '验证码';
  readonly input = new MTextBox({ title: this.title, maxLength: 4 });
  private timer: ReturnType<typeof setTimeout> | undefined;

  constructor() {
    this.element.className = 'ValidateCodeBox';
    this.draw(null);
    if (MyShellEventManager.isOnline) this.reload();
  }

  getText(): string {
    return this.input.getText();
  }

  /** After each try the screen asks for a new picture. */
  reload(): void {
    this.input.setText('');
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.draw(MyRPC.toServerUrl(`user/validatecode?${Date.now()}`)), loadDelay);
  }

  private draw(picture: string | null): void {
    render(
      html`${this.input.element}
        <button aria-label="点击更换验证码" title="点击更换验证码" @click=${() => this.reload()}>
          ${picture ? html`<img src=${picture} width="85" height="20" alt="" @error=${() => this.onError()} />` : icon.refresh}
        </button>`,
      this.element,
    );
  }

  private onError(): void {
    this.draw(null);
    if (!this.element.isConnected) return;
    Dialogs.alert('系统提示', MyShellEventManager.isOnline ? '验证码加载失败!' : '请检查您的网络连接后再试...');
  }
}
