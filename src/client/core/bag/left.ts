import { begunPhotosItem } from '../../../store/MyJSONSerializable';
import { webStorage } from '../../../store/webStorage';
import { LoginEvent } from '../events';
import { clientFactory } from '../MyFactoryImpl';
import { MySession } from '../MySession';
import type { Param } from '../params';
import { perUser } from '../session/perUser';
import type { FormValues } from './formValues';
import type { Written } from './writeValues';

/** What one page leaves for the next: see `bag.ts`. */
export interface Bag extends Written {
  /** Whose work it is; null for a guest's. */
  readonly user: number | null;
  readonly time: number;
  /** Where the user was, and the screens below it in the history, from the top. Old builds left no `below`. */
  readonly place: string | undefined;
  readonly below?: readonly string[];
  /** Another app was in front: the user hasn't closed this one. */
  readonly isInterrupted: boolean;
  /** Where each value belongs: a parameter's declaration, or a field of a module's state. */
  readonly places: readonly (Param<unknown> | readonly [state: string, field: string])[];
  /** What the forms held, by their places. */
  readonly forms: readonly (readonly [place: string, values: FormValues])[];
}

export const bagItem = 'bag';
/** Photos of an old accident must not lie in the form for a new one. */
const longestRest = 24 * 60 * 60 * 1000;
/** Whoever comes back later than this begins at home. */
const longestAbsence = 15 * 60 * 1000;

/** A phone may end the whole app around the page: the tab and its `sessionStorage` are gone then. */
export const bagStorage = () => webStorage(globalThis.phoneShell ? 'localStorage' : 'sessionStorage');

/** What an earlier page has left: until this one takes it over it stays in the storage as well, whatever happens. */
export const left = perUser(() => ({ bag: null as Bag | null }));

export const isTooOld = ({ time }: Bag) => Date.now() - time > longestRest;

export function dropBag(): void {
  for (const item of [bagItem, begunPhotosItem]) bagStorage()?.removeItem(item);
}

/** Gives what an earlier page has left, if it is this user's. */
export function findBag(): Bag | null {
  const bag = readBag();
  if (bag && !isTooOld(bag) && MySession.takeOverWork(bag.user)) left.bag = bag;
  else dropBag();
  // Another user's login empties `left`, maybe before any screen has taken the bag over: then the storage must not keep
  // the bag either.
  clientFactory.eventBus.addHandler(LoginEvent, () => left.bag ?? dropBag());
  return left.bag;
}

function readBag(): Bag | null {
  try {
    return JSON.parse(bagStorage()?.getItem(bagItem) ?? 'null');
  } catch (error) {
    console.warn(error);
    return null;
  }
}

/** When the phone has ended the app behind another one: the places that the next start opens again, the last on top. */
export function interruptedWay(): readonly string[] {
  const { bag } = left;
  const isBack = globalThis.phoneShell && bag?.isInterrupted && Date.now() - bag.time < longestAbsence;
  return isBack && bag.place ? [bag.place, ...(bag.below ?? [])].reverse() : [];
}
