import type { EventBus } from './EventBus';
import type { SimplePlace } from './SimplePlace';

export class PlaceChangeEvent {
  readonly place: SimplePlace;

  constructor(place: SimplePlace) {
    this.place = place;
  }
}

/** Knows where the user is and sends them elsewhere. */
export class PlaceController {
  private readonly eventBus: EventBus;
  /** None before the first screen. */
  where: SimplePlace | undefined;
  /** Whether the screen of `where` is still loading or sliding in. */
  isArriving = () => false;

  constructor(eventBus: EventBus) {
    this.eventBus = eventBus;
  }

  goTo(place: SimplePlace): void {
    const isSecondTap = place.token === this.where?.token && this.isArriving();
    if (place === this.where || isSecondTap) return;
    this.where = place;
    this.eventBus.fire(new PlaceChangeEvent(place));
  }
}
