import type { EventBus } from './EventBus';
import { PlaceChangeEvent, type PlaceController } from './PlaceController';
import type { SimplePlace } from './SimplePlace';

interface Entry {
  readonly token: string;
  /** How many entries of the app lie below this one; the one below them all has -1. */
  readonly depth: number;
}

const entryNow = () => history.state as Entry | null;

/**
 * Keeps the places in the page's history, so that a reload reopens the place and the browser's
 * back button works. Steps that the app asks for with `back` change the place; a step that the
 * user makes with the browser's own button is undone and told as a press of the back key, so
 * that dialogs and screens get their say. An entry without a place lies below the first one: it
 * catches the press that would leave the page.
 */
export class PlaceHistoryHandler {
  private readonly controller: PlaceController;
  private readonly placeFromToken: (token: string) => SimplePlace | undefined;
  private readonly onBackKey: () => void;
  private defaultPlace: SimplePlace | undefined;
  /** Where the app stands; the history is elsewhere while a press is undone. */
  private depth = 0;
  /** The place that just came out of the history, or stands in it already: it adds no entry. */
  private known: SimplePlace | undefined;
  private isGoingBack = false;
  private isPressed = false;

  constructor(
    controller: PlaceController,
    placeFromToken: (token: string) => SimplePlace | undefined,
    onBackKey: () => void,
  ) {
    this.controller = controller;
    this.placeFromToken = placeFromToken;
    this.onBackKey = onBackKey;
  }

  /** Opens the place of the page's address, or the default one. */
  start(eventBus: EventBus, defaultPlace: SimplePlace): void {
    this.defaultPlace = defaultPlace;
    const first = this.placeOf(tokenOfAddress());
    const reloaded = entryNow();
    if (reloaded && reloaded.depth >= 0) {
      this.depth = reloaded.depth;
      history.replaceState(this.entry(first), '', this.address(first));
    } else {
      history.replaceState({ token: '', depth: -1 }, '');
      this.push(first);
    }
    eventBus.addHandler(PlaceChangeEvent, ({ place }) => this.onPlaceChange(place));
    addEventListener('popstate', () => this.onPopState());
    this.known = first;
    this.controller.goTo(first);
  }

  /** One step back; false when there is none. */
  back(): boolean {
    if (this.depth <= 0) return false;
    this.isGoingBack = true;
    history.back();
    return true;
  }

  /** Leaves the page, where the browser has one before it. */
  leave(): void {
    history.go(-this.depth - 2);
  }

  private onPlaceChange(place: SimplePlace): void {
    if (place !== this.known) this.push(place);
    this.known = undefined;
  }

  private push(place: SimplePlace): void {
    this.depth = entryNow()!.depth + 1;
    history.pushState(this.entry(place), '', this.address(place));
  }

  private onPopState(): void {
    const entry = entryNow();
    const isBelow = entry !== null && entry.depth < this.depth;
    if (isBelow && !this.isGoingBack) {
      this.isPressed = true;
      history.go(this.depth - entry.depth);
    } else if (this.isPressed && entry?.depth === this.depth) {
      this.isPressed = false;
      this.onBackKey();
    } else {
      this.isGoingBack = false;
      this.open(entry);
    }
  }

  private open(entry: Entry | null): void {
    // An address that the user typed has no entry yet.
    const token = entry?.token ?? tokenOfAddress();
    this.depth = entry?.depth ?? this.depth + 1;
    if (!entry) history.replaceState({ token, depth: this.depth }, '');
    this.known = this.placeOf(token);
    this.controller.goTo(this.known);
  }

  private placeOf(token: string): SimplePlace {
    const place = token ? this.placeFromToken(token) : this.defaultPlace;
    if (!place) console.warn(`Unrecognized history token: ${token}`);
    return place ?? (this.defaultPlace as SimplePlace);
  }

  private entry(place: SimplePlace): Entry {
    return { token: this.tokenOf(place), depth: this.depth };
  }

  private tokenOf(place: SimplePlace): string {
    return place === this.defaultPlace ? '' : place.token;
  }

  private address(place: SimplePlace): string {
    const token = this.tokenOf(place);
    return token ? `#${token}` : location.pathname + location.search;
  }
}

/** Some programs that hand links on encode the colon. */
function tokenOfAddress(): string {
  return location.hash.slice(1).replace(/%3a/i, ':');
}
