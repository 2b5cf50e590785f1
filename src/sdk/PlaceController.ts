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

  constructor(eventBus: EventBus) {
    this.eventBus = eventBus;
  }

  goTo(place: SimplePlace): void {
    if (place === this.where) return;
    this.where = place;
    this.eventBus.fire(new PlaceChangeEvent(place));
  }
}
