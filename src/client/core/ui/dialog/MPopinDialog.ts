import './MPopinDialog.css';
import { html, type TemplateResult } from 'lit-html';
import { PlaceChangeEvent } from '../../../../sdk/PlaceController';
import { clientFactory } from '../../MyFactoryImpl';
import { Overlay } from './Overlay';

const slideTime = 250;

/** Slides up from the foot of the page with whatever it is given, and down again. */
export class MPopinDialog extends Overlay {
  /** Whether a tap beside the content closes it. */
  hideOnBackgroundClick = true;
  private leaving: ReturnType<typeof setTimeout> | undefined;
  private stopListening: (() => void) | undefined;

  constructor() {
    super('MPopinDialog');
    this.element.addEventListener('click', ({ target }) => {
      if (target === this.element && this.hideOnBackgroundClick) this.hide();
    });
  }

  show(content: TemplateResult): this {
    clearTimeout(this.leaving);
    this.element.classList.remove('leaving');
    // It belongs to the screen under it.
    this.stopListening ??= clientFactory.eventBus.addHandler(PlaceChangeEvent, () => this.hide());
    this.showContent(html`<div class="MPopinDialog_content" role="dialog" aria-modal="true">${content}</div>`);
    return this.takeFocus();
  }

  override hide(): this {
    if (!this.isShown || this.element.classList.contains('leaving')) return this;
    this.element.classList.add('leaving');
    this.release();
    this.stopListening?.();
    this.stopListening = undefined;
    this.leaving = setTimeout(() => this.element.remove(), slideTime);
    return this;
  }
}
