import type { EventBus } from './EventBus';
import { PlaceChangeEvent, type PlaceController } from './PlaceController';
import type { SimplePlace } from './SimplePlace';

interface Entry {
  readonly token: string;
  /** How many entries of the app lie below this one. */
  readonly depth: number;
}

/**
 * Keeps the places in the page's history, so that a reload reopens the place and the browser's
 * back button works. Steps that the app asks for with `back` change the place; a step that the
 * user makes with the browser's own button is undone and told as a press of the back key, so
 * that dialogs and screens get their say.
 */
export class PlaceHistoryHandler {
  private readonly controller: PlaceController;
  private readonly placeFromToken: (token: string) => SimplePlace | undefined;
  private readonly onBackKey: () => void;
  private defaultPlace: SimplePlace | undefined;
  private depth = 0;
  /** The place that just came out of the history, or stands in it already: it adds no entry. */
  private known: SimplePlace | undefined;
  /** The steps under way that the app itself asked for. */
  private readonly steps: ('back' | 'undo')[] = [];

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
    const first = this.placeOf(decodeURIComponent(location.hash.slice(1)));
    this.depth = (history.state as Entry | null)?.depth ?? 0;
    history.replaceState(this.entry(first), '', this.address(first));
    eventBus.addHandler(PlaceChangeEvent, ({ place }) => this.onPlaceChange(place));
    addEventListener('popstate', (event) => this.onPopState(event.state as Entry | null));
    this.known = first;
    this.controller.goTo(first);
  }

  /** One step back; false when there is none. */
  back(): boolean {
    if (this.depth === 0) return false;
    this.steps.push('back');
    history.back();
    return true;
  }

  /** Leaves the page, where the browser has one before it. */
  leave(): void {
    history.go(-this.depth - 1);
  }

  private onPlaceChange(place: SimplePlace): void {
    if (place !== this.known) {
      this.depth++;
      history.pushState(this.entry(place), '', this.address(place));
    }
    this.known = undefined;
  }

  private onPopState(entry: Entry | null): void {
    const step = this.steps.shift();
    if (step === 'undo') {
      this.onBackKey();
      return;
    }
    if (!step && entry && entry.depth < this.depth) {
      this.steps.push('undo');
      history.go(this.depth - entry.depth);
      return;
    }
    // An address that the user typed has no entry yet.
    const token = entry?.token ?? decodeURIComponent(location.hash.slice(1));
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
