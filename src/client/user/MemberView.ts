import type { SimplePlace } from '../../sdk/SimplePlace';
import { MySession } from '../core/MySession';
import { UserPlace } from '../places';
import { AccountFormView } from './AccountFormView';

/** A screen about the logged-in user. A guest can come here only by its address, and is led on. */
export abstract class MemberView extends AccountFormView {
  /** Where a guest is sent, and after how many ms; to the login and back here unless said. */
  protected readonly guestWay: readonly [place: SimplePlace, delay: number] | null = null;
  /** Its work is done, and it is shown only until the next screen opens. */
  protected isDone = false;

  override onLoad(): void {
    super.onLoad();
    if (MySession.loginUser) return;
    const { guestWay } = this;
    if (guestWay) this.turnAway(() => this.leadOnAfter(...guestWay));
    else this.goToAfterLoading(new UserPlace('SetupLoginView'));
  }

  protected leadOnAfter(place: SimplePlace, delay: number): void {
    this.after(delay, () => this.goToAfterSlide(place));
  }

  /** Back from the screen that `open` leads to comes to `below`, which isn't shown now, and not to this one. */
  protected openAbove(below: SimplePlace, delay: number, open: () => void): void {
    this.isDone = true;
    this.clientFactory.skipNextPlaceChange();
    this.clientFactory.passOver(() => this.goTo(below));
    this.after(delay, open);
  }
}
