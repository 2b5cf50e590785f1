import './SidePopup.css';
import { html } from 'lit-html';
import { Overlay } from '../../core/ui/dialog/Overlay';
import { rootPanel } from '../../core/ui/root';
import { type SideButtonName, sideButton } from './sideButton';

/** What a button at the map's edge opens beside itself. The button stays lit above the shade, and closes it again. */
export class SidePopup extends Overlay {
  private readonly onHide: () => void;

  constructor(onHide: () => void) {
    super('SidePopup');
    this.onHide = onHide;
    this.element.addEventListener('click', ({ target }) => target === this.element && this.hide());
  }

  showAt(anchor: Element, name: SideButtonName, content: unknown): void {
    const at = `bottom: ${rootPanel.getBoundingClientRect().bottom - anchor.getBoundingClientRect().bottom}px`;
    this.showContent(
      html`<div class="SidePopup_box" role="dialog" style=${at}>${content}</div>
        ${sideButton(name, () => this.hide(), { isPressed: true, at })}`,
    ).takeFocus();
  }

  override hide(): this {
    this.onHide();
    return super.hide();
  }
}
