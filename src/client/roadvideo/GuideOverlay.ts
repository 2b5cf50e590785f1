import './GuideOverlay.css';
import { html } from 'lit-html';
import { Overlay } from '../core/ui/dialog/Overlay';
import { GuideView } from './GuideView';

/** The picture that explains a screen at its first visit. Its screen hides it when it is left. */
export class GuideOverlay extends Overlay {
  private onRead = () => {};

  constructor() {
    super('GuideOverlay');
  }

  /** `onRead` runs once the screen is free: at once for a user who has seen the guide. */
  showOnce(view: string, picture: string, onRead = () => {}): void {
    this.onRead = onRead;
    if (GuideView.isShown(view)) onRead();
    else {
      GuideView.markShown(view);
      this.showContent(html`<button aria-label="知道了" @click=${() => this.onBackButtonPressed()}>
        <img src="images/guide/${picture}.jpg" alt="" />
      </button>`);
    }
  }

  override onBackButtonPressed(): void {
    this.hide();
    this.onRead();
  }
}
