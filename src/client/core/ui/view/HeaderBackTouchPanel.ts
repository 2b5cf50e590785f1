import type { SimplePlace } from '../../../../sdk/SimplePlace';
import { HomePlace } from '../../../places';
import { clientFactory } from '../../MyFactoryImpl';
import { closeKeyboard } from './closeKeyboard';

/** Time for the keyboard to go before the screens slide. */
const keyboardTime = 300;

/** What the header's back button does. Screens switch its navigation off, or take the next tap over. */
export class HeaderBackTouchPanel {
  navigationEnabled = true;
  private backAction: (() => void) | null = null;
  private readonly tapHandlers: (() => void)[] = [];
  private nextTap: (() => void) | null = null;
  private isTaken = false;
  private isLeaving = false;

  setBackPlace(place: SimplePlace | null): void {
    this.backAction = place && (() => clientFactory.placeController.goTo(place));
  }

  setBackAction(action: () => void): void {
    this.backAction = action;
  }

  /** Hears of every tap, beside what the button does itself. */
  addTapHandler(handler: () => void): void {
    this.tapHandlers.push(handler);
  }

  /** Does this in place of going back, once: a screen that stays sets it again. */
  setTapHandler(handler: () => void): void {
    this.isTaken = true;
    this.nextTap = handler;
  }

  tap(): void {
    const { nextTap } = this;
    this.nextTap = null;
    if (this.isTaken) nextTap?.();
    else this.goBack();
    for (const handler of this.tapHandlers) handler();
  }

  goBack(): void {
    if (!this.navigationEnabled || this.isLeaving) return;
    this.isLeaving = true;
    closeKeyboard();
    const { placeController } = clientFactory;
    const { where } = placeController;
    setTimeout(() => {
      this.isLeaving = false;
      // Another tap may have led on meanwhile.
      if (placeController.where === where) this.leave();
    }, keyboardTime);
  }

  private leave(): void {
    const { placeController } = clientFactory;
    if (this.backAction) this.backAction();
    else if (placeController.where?.view === 'SetupHomeView' || !clientFactory.goBack())
      placeController.goTo(new HomePlace());
  }
}
