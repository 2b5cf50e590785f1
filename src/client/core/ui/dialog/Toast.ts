import './Toast.css';
import { render } from 'lit-html';
import { type Content, shown } from '../content';
import { rootPanel } from '../root';

/** A short notice over everything; a new one replaces the one on screen. */
export class Toast {
  private static current: Toast | undefined;
  private readonly element = document.createElement('div');
  private readonly duration: number;

  private constructor(text: Content, duration: number) {
    this.duration = duration;
    this.element.className = 'newToast';
    this.element.role = 'status';
    render(shown(text), this.element);
  }

  /** Shown for `duration` ms; 0 stays until the next one. */
  static make(text: Content, duration: number): Toast {
    return new Toast(text, duration);
  }

  show(): void {
    Toast.current?.hide();
    Toast.current = this;
    rootPanel.append(this.element);
    if (this.duration) setTimeout(() => this.hide(), this.duration);
  }

  hide(): void {
    this.element.remove();
  }
}
