import { combined, type EventBus } from './EventBus';
import { PlaceChangeEvent, type PlaceController } from './PlaceController';
import type { PlaceHistoryHandler } from './PlaceHistoryHandler';
import type { SimplePlace } from './SimplePlace';
import type { Display, SimpleView, Transition } from './SimpleView';

/**
 * Makes the screen of a place. It may answer later, when the screen's code is loaded, or `fail` when it can't be or when
 * the user has taken the step back meanwhile.
 */
export type ActivityMapper = (
  place: SimplePlace,
  start: (createView: () => SimpleView) => void,
  fail: (isTakenBack?: boolean) => void,
) => void;
type AnimationMapper = (from: SimplePlace | undefined, to: SimplePlace) => Transition | undefined;

/** Whoever skips a place sends the user on well within this time. */
const longestSkip = 1000;

interface Parts {
  readonly eventBus: EventBus;
  readonly controller: PlaceController;
  readonly history: PlaceHistoryHandler;
  readonly display: Display;
  readonly mapper: ActivityMapper;
  readonly animationMapper: AnimationMapper;
  /** A screen's code is missing. Place and history are back at the screen that is shown, if there is one. */
  readonly onMissing: (hasScreen: boolean) => void;
  /** A screen couldn't be drawn in full. It is shown as far as it came. */
  readonly onFault: (error: unknown) => void;
}

/** Shows the screen of each new place and retires the one before it. Place, history and screen never stay apart. */
export class SimpleActivityManager {
  /** The next place change leaves its history entry and shows nothing, unless no other one follows. */
  skipNextPlaceChange = false;

  private readonly parts: Parts;
  private view: SimpleView | undefined;
  private shown: { readonly place: SimplePlace; readonly depth: number } | undefined;
  private loading: SimplePlace | undefined;
  private skipTimer: ReturnType<typeof setTimeout> | undefined;
  private showFirst = false;
  private animating = false;

  constructor(parts: Parts) {
    this.parts = parts;
    const { controller, eventBus } = parts;
    controller.isArriving = () =>
      this.loading !== undefined || (this.animating && this.shown?.place === controller.where);
    eventBus.addHandler(PlaceChangeEvent, ({ place }) => this.onPlaceChange(place));
  }

  private onPlaceChange(place: SimplePlace): void {
    clearTimeout(this.skipTimer);
    this.loading = undefined;
    if (this.skipNextPlaceChange) {
      this.skipNextPlaceChange = false;
      this.skipTimer = setTimeout(() => this.open(place), longestSkip);
    } else {
      this.open(place);
    }
  }

  private open(place: SimplePlace): void {
    const end = (action: () => void) => {
      // A newer place wins over one whose code was still loading.
      if (this.loading !== place) return;
      this.loading = undefined;
      action();
    };
    this.loading = place;
    this.parts.mapper(
      place,
      (createView) => end(() => this.changeActivity(place, createView)),
      (isTakenBack) => end(() => this.stay(isTakenBack)),
    );
  }

  /** Makes the screen that is shown anew. `prepare` runs when the old one has ended. */
  openAnew(prepare: () => void): void {
    const { view, shown } = this;
    if (!shown || this.parts.controller.where !== shown.place) return;
    const start = (createView: () => SimpleView) => {
      if (this.view !== view) return;
      this.changeActivity(shown.place, () => {
        prepare();
        return createView();
      });
    };
    this.parts.mapper(shown.place, start, () => {});
  }

  private stay(isTakenBack = false): void {
    const { history, onMissing } = this.parts;
    if (this.shown) history.returnTo(this.shown.place, this.shown.depth);
    if (!this.shown || !isTakenBack) onMissing(this.shown !== undefined);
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
    const { animationMapper, controller, history } = this.parts;
    const transition = animationMapper(this.shown?.place, place);
    this.shown = { place, depth: history.depth };
    attempt(() => this.retire());
    // Without a transition the new screen takes the old one's panel: after an error, and while that panel slides in.
    const canSlide = !errors.length && !this.animating;
    // The screen that was stopped may have sent the user on already.
    if (controller.where === place) attempt(() => this.start(createView(), canSlide ? transition : undefined));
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
      this.parts.onFault(error);
      alert('界面加载异常');
    }
    // What it closed may have sent the user on already.
    if (this.view !== view) return;
    if (transition) this.showFirst = !this.showFirst;
    this.parts.display.show(page, this.showFirst);
    setTimeout(() => {
      if (this.view === view) view.onLoad();
    });
    if (!transition) return;
    this.animating = true;
    this.parts.display.animate(transition, this.showFirst, () => {
      this.animating = false;
    });
  }
}
