import { render, type TemplateResult } from 'lit-html';
import { MyShellEventManager } from '../../MyShellEventManager';
import { rootPanel } from '../root';

/** A finger that taps twice is quicker, and hits the same place. */
const doubleTap = { time: 350, distance: 25 };
let lastTap = { timeStamp: Number.NEGATIVE_INFINITY, clientX: 0, clientY: 0, layer: null as Element | null };

function isSecondTap({ timeStamp, clientX, clientY, detail, pointerType }: PointerEvent): boolean {
  // A mouse counts its clicks.
  if (pointerType === 'mouse' && detail < 2) return false;
  const distance = Math.hypot(clientX - lastTap.clientX, clientY - lastTap.clientY);
  return timeStamp - lastTap.timeStamp < doubleTap.time && distance < doubleTap.distance;
}

// The first tap may have closed an overlay, or opened one: the second isn't meant for what lay below, nor for the key
// of a message that nobody has read.
rootPanel.addEventListener(
  'click',
  (event) => {
    const { target, timeStamp, clientX, clientY } = event;
    const layer = (target as Element).closest('.overlay > *, .overlay');
    if (layer === lastTap.layer || !isSecondTap(event as PointerEvent)) {
      lastTap = { timeStamp, clientX, clientY, layer };
      return;
    }
    event.preventDefault();
    event.stopPropagation();
  },
  { capture: true },
);

/**
 * Something that lies over the screens: dialogs, pickers, menus. While it is shown it has one entry
 * among the back key's handlers, so that the key closes it first.
 */
export abstract class Overlay {
  protected readonly element = document.createElement('div');

  constructor(className: string) {
    this.element.className = `overlay ${className}`;
    this.element.tabIndex = -1;
    this.element.addEventListener('keydown', ({ key }) => key === 'Escape' && this.onBackButtonPressed());
  }

  get isShown(): boolean {
    return this.element.isConnected;
  }

  hide(): this {
    this.element.remove();
    this.release();
    return this;
  }

  onBackButtonPressed(): void {
    this.hide();
  }

  /** Draws the overlay on top of what is shown already. */
  protected showContent(content: TemplateResult): this {
    render(content, this.element);
    if (this.element !== rootPanel.lastElementChild) rootPanel.append(this.element);
    this.release();
    MyShellEventManager.pushOneShotBackHandler(this);
    return this;
  }

  /** The phone's keyboard closes, and the keys of a real one reach the overlay. */
  protected takeFocus(): this {
    if (!this.element.contains(document.activeElement)) this.element.focus();
    return this;
  }

  /** Gives the back key to whoever had it before. */
  protected release(): void {
    MyShellEventManager.removeOneShotBackHandler(this);
  }
}
