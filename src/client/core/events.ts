import type { UUser } from '../../shared/model/UUser';
import { clientFactory } from './MyFactoryImpl';

/** The user logged in, changed or logged out. */
export class LoginEvent {
  readonly user: UUser | null;

  constructor(user: UUser | null) {
    this.user = user;
  }
}

/** A payment has ended, and the screen that began it may go on. */
export class PayDoneEvent {
  private static remove: (() => void) | undefined;

  /** Only the latest handler hears of the end: an older list must not come back over a newer one. */
  static register(onPayDone: () => void): void {
    PayDoneEvent.unregister();
    PayDoneEvent.remove = clientFactory.eventBus.addHandler(PayDoneEvent, onPayDone);
  }

  static unregister(): void {
    PayDoneEvent.remove?.();
    PayDoneEvent.remove = undefined;
  }

  static get isRegistered(): boolean {
    return PayDoneEvent.remove !== undefined;
  }
}

/** Whoever records the user's way or shares it on the map ends that now: the account changes. */
export class EndTripsEvent {}

/** Whoever records the user's way ends that now: the user has left the map for another part of the app. */
export class EndRoadLineEvent {}
