import type { UUser } from '../../shared/model/UUser';
import { clientFactory } from './MyFactoryImpl';
import { perUser } from './session/perUser';

/** The user logged in, changed or logged out. */
export class LoginEvent {
  readonly user: UUser | null;

  constructor(user: UUser | null) {
    this.user = user;
  }
}

/** A screen is shown. */
export class ScreenEvent {
  readonly place: string;
  readonly panel: Element;
  /** Files what was typed, for when the screen opens again. */
  readonly fileInput: () => void;

  constructor(place: string, panel: Element, fileInput: () => void) {
    this.place = place;
    this.panel = panel;
    this.fileInput = fileInput;
  }
}

/** A login was answered after its screen was left, so no screen leads the user on. */
export class LateLoginEvent {}

const payDone = perUser(() => ({ handler: null as (() => void) | null }));

/** A payment has ended, and the screen that began it may go on. */
export class PayDoneEvent {
  static {
    clientFactory.eventBus.addHandler(PayDoneEvent, () => payDone.handler?.());
  }

  /** Only the latest handler hears of the end: an older list must not come back over a newer one. */
  static register(onPayDone: () => void): void {
    payDone.handler = onPayDone;
  }

  static unregister(): void {
    payDone.handler = null;
  }

  static get isRegistered(): boolean {
    return payDone.handler !== null;
  }
}

/** Money has been taken: balances and lists of what is owed ask the server again. */
export class PaidEvent {}

/** The phone keeps something new of what a service and its user tell each other: whoever shows that draws it anew. */
export class MessagesEvent {
  readonly about: string;

  /** The service's code, or the name of a chat with an account manager. */
  constructor(about: string) {
    this.about = about;
  }
}

/** All that an earlier page has left is there: parameters, and what modules hold for the user. */
export class TakeOverEvent {}

/** The recording of the user's way ends now: the user has left the map for another part of the app. */
export class EndRoadLineEvent {}
