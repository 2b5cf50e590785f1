import { HomePlace } from '../../../places';
import { clientFactory } from '../../MyFactoryImpl';
import { closeKeyboard } from './closeKeyboard';

/** Time for the keyboard to go before the screens slide. */
const keyboardTime = 300;

/** What the header's back button and a swipe do. */
export class HeaderBackTouchPanel {
  /** In place of a step back. */
  action: (() => void) | undefined;
  private isLeaving = false;

  goBack(): void {
    if (this.isLeaving) return;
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
    if (this.action) this.action();
    else if (placeController.where?.view === 'SetupHomeView' || !clientFactory.goBack())
      placeController.goTo(new HomePlace());
  }
}
