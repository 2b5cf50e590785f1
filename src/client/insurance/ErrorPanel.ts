/*
 * Lays one shared panel over whichever screen failed to load, and remembers the place it was shown
 * for. A tap retries, going back leaves the screen, and a move to another place takes the panel
 * away.
 */
import './ErrorPanel.css';
import { html } from 'lit-html';
import { PlaceChangeEvent } from '../../sdk/PlaceController';
import { clientFactory } from '../core/MyFactoryImpl';
import { MyShellEventManager } from '../core/MyShellEventManager';
import { Overlay } from '../core/ui/dialog/Overlay';

/** Covers a screen whose content could not be loaded; a tap tries again. */
class Panel extends Overlay {
  private place = '';

  constructor() {
    super('errorPanel');
    clientFactory.eventBus.addHandler(PlaceChangeEvent, ({ place }) => {
      // Places are compared as text, so an event for the same place leaves the panel up.
      if (this.isShown && String(place) !== this.place) this.hide();
    });
  }

  show(onReload: () => void): this {
    this.place = String(clientFactory.placeController.where);
    const reload = () => {
      this.hide();
      // While offline the panel returns with the same callback, and `onReload` isn't called.
      if (MyShellEventManager.isOnline) onReload();
      else this.show(onReload);
    };
    return this.showContent(html`<button @click=${reload}>
      <img src="images/state/error.svg" width="104" height="104" alt="" />
      <span>点击屏幕 重新加载</span>
      <span class="errorPanel_toast" role="status">网络不给力</span>
    </button>`);
  }

  override onBackButtonPressed(): void {
    this.hide();
    clientFactory.goBack();
  }
}

export const ErrorPanel = new Panel();
