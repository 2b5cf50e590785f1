import { EventBus } from '../../sdk/EventBus';
import { PlaceController } from '../../sdk/PlaceController';
import type { SimplePlace } from '../../sdk/SimplePlace';
import type { Param, ParamGroup } from './params';

interface Entry {
  readonly value: unknown;
  readonly declaration: Param<unknown>;
  /** The place whose screen has taken the value out. */
  readonly takenAt?: SimplePlace;
}

/** What every screen gets: events, places and the values that screens hand to each other. */
class MyFactoryImpl {
  readonly eventBus = new EventBus();
  readonly placeController = new PlaceController(this.eventBus);
  private readonly params = new Map<string, Map<string, Entry>>();
  /** The user closes the app: the next start begins at home. */
  isLeaving = false;

  getParam<T>({ key, view }: Param<T>): T | null {
    const entry = this.params.get(key)?.get(view);
    return entry && !entry.takenAt ? ((entry.value as T | undefined) ?? null) : null;
  }

  /** For what counts once. After a reload the screen that has taken it opens with it again. */
  takeParam<T>(declaration: Param<T>): T | null {
    const { key, view } = declaration;
    const value = this.getParam(declaration);
    if (value !== null) this.params.get(key)!.set(view, { value, declaration, takenAt: this.placeController.where });
    return value;
  }

  putParam<T>(declaration: Param<T>, value: T | null): void {
    const { key, view } = declaration;
    const views = this.params.get(key) ?? new Map<string, Entry>();
    this.params.set(key, views.set(view, { value, declaration }));
  }

  /** A parameter goes alone; a place class or a key takes all with it that is filed under the same key. */
  removeParams(...dropped: readonly (Param<unknown> | ParamGroup)[]): void {
    for (const one of dropped) {
      if (typeof one === 'string') this.params.delete(one);
      else if ('view' in one) this.params.get(one.key)?.delete(one.view);
      else this.params.delete(one.key);
    }
  }

  removeParamsOfUser(): void {
    for (const views of this.params.values()) {
      for (const [view, { declaration }] of views) if (!declaration.outlivesUser) views.delete(view);
    }
  }

  /** What the next page takes over after a reload, each with its declaration. */
  paramsToKeep(): (readonly [Param<unknown>, unknown])[] {
    return this.paramsOfScreen().filter(([{ isSecret, isFetchedAnew }]) => !isSecret && !isFetchedAnew);
  }

  /** All parameters, also those that the shown screen has taken out. */
  private paramsOfScreen(): (readonly [Param<unknown>, unknown])[] {
    const { where } = this.placeController;
    const entries = [...this.params.values()].flatMap((views) => [...views.values()]);
    return entries
      .filter(({ takenAt }) => !takenAt || takenAt === where)
      .map(({ declaration, value }) => [declaration, value]);
  }

  /** Makes the shown screen anew. The new one finds the parameters that the old one had found. */
  openAnew(): void {
    const found = this.paramsOfScreen();
    this.navigation.openAnew(() => {
      for (const [declaration, value] of found) this.putParam(declaration, value);
    });
  }

  /** One step back in the history; false when there is none. */
  goBack(): boolean {
    return this.navigation.back();
  }

  /** Back in the history to a screen, over those that lie between; when it isn't there, it takes the current entry. */
  goBackTo(place: SimplePlace): void {
    this.navigation.backTo(place);
  }

  /**
   * The next place change shows nothing. Before `goTo` it leaves an entry to come back to; before
   * `goBack` it frees the entry for another place.
   */
  skipNextPlaceChange(): void {
    this.navigation.skipNext();
  }

  /** For a screen that can't be used and leads on: back doesn't come to it again. */
  passOver(leadOn: () => void): void {
    this.navigation.passOver(leadOn);
  }

  leaveApp(): void {
    this.isLeaving = true;
    this.navigation.leave();
  }

  /** Set at start-up, when the screens and the page's history are there. */
  navigation: Navigation = { back: () => false, backTo() {}, openAnew() {}, skipNext() {}, passOver() {}, leave() {} };
}

interface Navigation {
  back(): boolean;
  backTo(place: SimplePlace): void;
  /** `prepare` runs when the old screen has ended. */
  openAnew(prepare: () => void): void;
  skipNext(): void;
  passOver(leadOn: () => void): void;
  leave(): void;
}

export const clientFactory = new MyFactoryImpl();
