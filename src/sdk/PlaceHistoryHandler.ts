import type { EventBus } from './EventBus';
import { PlaceChangeEvent, type PlaceController } from './PlaceController';
import type { SimplePlace } from './SimplePlace';

interface Entry {
  readonly token: string;
  /** How many entries of the app lie below this one; the one below them all has -1. */
  readonly depth: number;
  /** The tokens of the nearest of them, from the top: a page can't read its history. */
  readonly below: readonly string[];
}

/** A move through the history that the app has asked for. The browser makes it a moment later. */
interface Step {
  /** The place that takes the entry, in place of the one that the entry names. */
  readonly place?: SimplePlace;
  /** Where the user was sent meanwhile: the browser moves below these entries, so they are added again. */
  readonly later: SimplePlace[];
  /** The screen that `backTo` asked for meanwhile: the way goes on to it. */
  goal?: SimplePlace;
}

const mostBackSteps = 16;
const ground: Entry = { token: '', depth: -1, below: [] };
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
  private readonly isRoot: (place: SimplePlace) => boolean;
  private defaultPlace: SimplePlace | undefined;
  /** Where the app stands; the history is elsewhere while a press is undone. */
  private entry = ground;
  /** The place that just came out of the history, or stands in it already: it adds no entry. */
  private known: SimplePlace | undefined;
  /** The place whose entry the next one takes. */
  private passing: SimplePlace | undefined;
  private step: Step | undefined;
  private isPressed = false;

  /** Before anybody else listens: a screen may lead on while it opens, and its entry has to lie below the next. */
  constructor(
    eventBus: EventBus,
    controller: PlaceController,
    placeFromToken: (token: string) => SimplePlace | undefined,
    onBackKey: () => void,
    isRoot: (place: SimplePlace) => boolean,
  ) {
    this.controller = controller;
    this.placeFromToken = placeFromToken;
    this.onBackKey = onBackKey;
    this.isRoot = isRoot;
    eventBus.addHandler(PlaceChangeEvent, ({ place }) => this.onPlaceChange(place));
  }

  /** The place that the page's address names. */
  get addressed(): SimplePlace | undefined {
    return this.placeFromToken(tokenOfAddress());
  }

  get depth(): number {
    return this.entry.depth;
  }

  /** Opens the place of the page's address, or the default one; with a `way` above it, the end of that. */
  start(defaultPlace: SimplePlace, way: readonly SimplePlace[] = []): void {
    this.defaultPlace = defaultPlace;
    const first = this.placeOf(tokenOfAddress());
    this.entry = entryNow() ?? ground;
    if (this.depth >= 0) {
      this.replace(first);
    } else {
      history.replaceState(ground, '');
      this.push(first);
    }
    for (const place of way) this.push(place);
    addEventListener('popstate', () => this.onPopState());
    this.open(way.at(-1) ?? first);
  }

  /** One step back; false when there is none. Asked twice before the browser has moved, it is still one. */
  back(): boolean {
    if (this.depth > 0 && !this.stepOnItsWay) this.stepBack(1);
    return this.depth > 0;
  }

  /** Back to the nearest entry of this screen. Without one it opens anew: else its button would be dead. */
  backTo(place: SimplePlace): void {
    const steps = this.stepsTo(place);
    if (this.stepOnItsWay) this.stepOnItsWay.goal = place;
    else if (steps) this.stepBack(steps);
    // Back from there must not come here again.
    else this.passOver(() => this.controller.goTo(place));
  }

  /** The place to which `leadOn` goes takes the entry of the current one, so that back doesn't run in a circle. */
  passOver(leadOn: () => void): void {
    this.passing = this.controller.where;
    try {
      leadOn();
    } finally {
      this.passing = undefined;
    }
  }

  /** Takes back the place changes since this place stood at this depth. Its screen is still there: nobody is told. */
  returnTo(place: SimplePlace, depth: number): void {
    this.controller.where = place;
    if (depth > this.depth) this.push(place);
    else this.settle(place, this.depth - depth);
  }

  /** Leaves the page, where the browser has one before it. */
  leave(): void {
    history.go(-this.depth - 2);
  }

  private onPlaceChange(place: SimplePlace): void {
    const { known, passing } = this;
    this.known = this.passing = undefined;
    if (place === known || !this.defaultPlace) return;
    this.step?.later.push(place);
    const steps = this.stepsTo(place);
    if (passing) this.settle(place, steps === 1 ? 1 : 0);
    // A browser keeps some fifty entries: more, and nobody could leave the app by going back from here.
    else if (steps && !this.step && this.isRoot(place)) this.settle(place, steps);
    else this.push(place);
  }

  private onPopState(): void {
    const entry = entryNow();
    const { step } = this;
    this.step = undefined;
    if (!entry) {
      // An address that the user typed has no entry yet.
      const place = this.placeOf(tokenOfAddress());
      this.entry = this.above();
      this.replace(place);
      this.open(place);
    } else if (step) {
      this.arrive(entry, step);
    } else if (entry.depth < this.depth) {
      this.isPressed = true;
      history.go(this.depth - entry.depth);
    } else if (this.isPressed && entry.depth === this.depth) {
      this.isPressed = false;
      this.onBackKey();
    } else {
      this.arrive(entry, { later: [] });
    }
  }

  /** Another one would come back as a press of the browser's button. */
  private get stepOnItsWay(): Step | undefined {
    return this.step?.later.length ? undefined : this.step;
  }

  private stepsTo(place: SimplePlace): number {
    return this.entry.below.findIndex((token) => this.names(token, place)) + 1;
  }

  private names(token: string, place: SimplePlace): boolean {
    return (token || this.defaultPlace?.token) === place.token;
  }

  private stepBack(steps: number, place?: SimplePlace): void {
    this.step = { place, later: [] };
    history.go(-steps);
  }

  /** Gives the place an entry that is there already, so many steps down. */
  private settle(place: SimplePlace, steps: number): void {
    if (steps) this.stepBack(steps, place);
    else this.replace(place);
  }

  private arrive(entry: Entry, { place, later, goal }: Step): void {
    this.entry = entry;
    if (place) this.replace(place);
    if (later.length) for (const next of later) this.push(next);
    else if (goal && !this.names(this.entry.token, goal)) this.backTo(goal);
    else if (!place) this.open(this.placeOf(entry.token));
  }

  private open(place: SimplePlace): void {
    this.known = place;
    this.controller.goTo(place);
  }

  private push(place: SimplePlace): void {
    this.entry = this.above();
    this.write('pushState', place);
  }

  private replace(place: SimplePlace): void {
    this.write('replaceState', place);
  }

  private write(how: 'pushState' | 'replaceState', place: SimplePlace): void {
    const token = place === this.defaultPlace ? '' : place.token;
    this.entry = { ...this.entry, token };
    history[how](this.entry, '', token ? `#${token}` : location.pathname + location.search);
  }

  private above(): Entry {
    const { token, depth, below } = this.entry;
    return { token: '', depth: depth + 1, below: depth < 0 ? [] : [token, ...below].slice(0, mostBackSteps) };
  }

  private placeOf(token: string): SimplePlace {
    const place = token ? this.placeFromToken(token) : this.defaultPlace;
    if (!place) console.warn(`Unrecognized history token: ${token}`);
    return place ?? (this.defaultPlace as SimplePlace);
  }
}

/** Some programs that hand links on encode the colon. */
function tokenOfAddress(): string {
  return location.hash.slice(1).replace(/%3a/i, ':');
}
