import { combined, type EventBus } from './EventBus';
import { PlaceChangeEvent } from './PlaceController';
import type { SimplePlace } from './SimplePlace';
import type { Display, SimpleView, Transition } from './SimpleView';

/** Makes the screen of a place; none for a place without one. It may answer later, when the screen's code is loaded. */
export type ActivityMapper = (place: SimplePlace, start: (createView: () => SimpleView) => void) => void;
export type AnimationMapper = (from: SimplePlace | undefined, to: SimplePlace) => Transition | undefined;

const mostBackSteps = 15;
const backStepDelay = 100;
/** A step back that brings no place within this time has reached the end of the history. */
const noPlaceDelay = 500;

interface Search {
  readonly token: string;
  readonly steps: number;
  readonly timer: ReturnType<typeof setTimeout>;
}

/** Shows the screen of each new place and retires the one before it. */
export class SimpleActivityManager {
  /** The next place change leaves its history entry and shows nothing. */
  skipNextPlaceChange = false;

  private readonly mapper: ActivityMapper;
  private readonly animationMapper: AnimationMapper;
  private readonly display: Display;
  private readonly goBack: () => boolean;
  private view: SimpleView | undefined;
  private currentPlace: SimplePlace | undefined;
  private wanted: SimplePlace | undefined;
  private showFirst = false;
  /** A change that comes while screens slide is dropped, although the history has moved. */
  private animating = false;
  private search: Search | undefined;

  constructor(
    eventBus: EventBus,
    display: Display,
    mapper: ActivityMapper,
    animationMapper: AnimationMapper,
    goBack: () => boolean,
  ) {
    this.display = display;
    this.mapper = mapper;
    this.animationMapper = animationMapper;
    this.goBack = goBack;
    eventBus.addHandler(PlaceChangeEvent, ({ place }) => this.onPlaceChange(place));
  }

  /** Goes back in the history until a place with the same text comes up. */
  goBackTo(place: SimplePlace): void {
    clearTimeout(this.search?.timer);
    this.stepBack({ token: place.toString(), steps: 0 });
  }

  private onPlaceChange(place: SimplePlace): void {
    if (this.animating) return;
    if (this.skipNextPlaceChange) {
      this.skipNextPlaceChange = false;
      return;
    }
    if (this.search && !this.isFound(place, this.search)) return;
    this.wanted = place;
    this.mapper(place, (createView) => {
      // A newer place wins over one whose code was still loading.
      if (this.wanted === place) this.changeActivity(place, createView);
    });
  }

  private changeActivity(place: SimplePlace, createView: () => SimpleView): void {
    const errors: unknown[] = [];
    const attempt = (step: () => void) => {
      try {
        step();
      } catch (error) {
        errors.push(error);
      }
    };
    const transition = this.animationMapper(this.currentPlace, place);
    attempt(() => this.retire());
    this.currentPlace = place;
    // After an error nothing slides: the new screen takes the old one's panel.
    attempt(() => this.start(createView(), errors.length ? undefined : transition));
    if (errors.length) throw combined(errors);
  }

  private retire(): void {
    const { view } = this;
    this.view = undefined;
    try {
      view?.stop();
    } finally {
      view?.release();
    }
  }

  private start(view: SimpleView, transition: Transition | undefined): void {
    this.view = view;
    const page = view.createPage();
    try {
      view.init();
    } catch (error) {
      console.error(error);
      alert('界面加载异常');
    }
    // What it closed may have sent the user on already.
    if (this.view !== view) return;
    if (transition) this.showFirst = !this.showFirst;
    this.display.show(page, this.showFirst);
    setTimeout(() => {
      if (this.view === view) view.onLoad();
    });
    if (!transition) return;
    this.animating = true;
    this.display.animate(transition, this.showFirst, () => {
      this.animating = false;
    });
  }

  private isFound(place: SimplePlace, search: Search): boolean {
    clearTimeout(search.timer);
    this.search = undefined;
    if (place.toString() === search.token) return true;
    if (search.steps < mostBackSteps) {
      const next = { token: search.token, steps: search.steps + 1 };
      this.search = { ...next, timer: setTimeout(() => this.stepBack(next), backStepDelay) };
    }
    return false;
  }

  private stepBack(search: Omit<Search, 'timer'>): void {
    this.search = undefined;
    if (!this.goBack()) return;
    const timer = setTimeout(() => {
      this.search = undefined;
    }, noPlaceDelay);
    this.search = { ...search, timer };
  }
}
