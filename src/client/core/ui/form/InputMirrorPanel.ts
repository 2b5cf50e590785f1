/*
 * Keeps a single panel for the whole app: showing it again only redraws its text, and a touch
 * anywhere or a change of place takes it away.
 */
import './InputMirrorPanel.css';
import { html, render } from 'lit-html';
import { PlaceChangeEvent } from '../../../../sdk/PlaceController';
import { clientFactory } from '../../MyFactoryImpl';
import { rootPanel } from '../root';

/** Repeats at the top of the page what is typed into a box that the keyboard may cover. */
class Mirror {
  private readonly element = document.createElement('div');
  /**
   * Kept in a field because removeEventListener needs the very function that was added.
   */
  private readonly onTouch = () => this.hide();

  constructor() {
    this.element.className = 'InputMirrorPanel';
    clientFactory.eventBus.addHandler(PlaceChangeEvent, () => this.hide());
  }

  get isShown(): boolean {
    return this.element.isConnected;
  }

  show(label: string, value: string): void {
    render(html`<span>${label}</span><span class="input05">${value}</span>`, this.element);
    if (this.isShown) return;
    rootPanel.append(this.element);
    document.addEventListener('pointerdown', this.onTouch);
  }

  /**
   * May be called while nothing is shown, as on a change of place: both steps then have no effect.
   */
  hide(): void {
    this.element.remove();
    document.removeEventListener('pointerdown', this.onTouch);
  }
}

export const InputMirrorPanel = new Mirror();
