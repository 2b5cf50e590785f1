import type { SimplePlace } from '../../../sdk/SimplePlace';
import { webStorage } from '../../../store/webStorage';
import { clientFactory } from '../MyFactoryImpl';
import { MySession } from '../MySession';
import type { Param } from '../params';
import { fieldsToKeep, takeOverField } from '../session/perUser';
import { type FormValues, readForm } from './formValues';
import { refillForm } from './refillForm';
import { type Written, writeValues } from './writeValues';

/*
 * A phone that needs memory drops the page and brings it back by a reload. So when nobody looks, what the screens have
 * handed each other is written down, and the next page takes it over: once, for the same user, from the same build.
 * While the page lives, memory alone counts.
 */

interface Bag extends Written {
  /** Where each value belongs: a parameter's declaration, or a field of a module's state. */
  readonly places: readonly (Param<unknown> | readonly [state: string, field: string])[];
  readonly build: string;
  /** Whose work it is; null for a guest's. */
  readonly user: number | null;
  /** Where the user was. */
  readonly place: string | undefined;
  readonly time: number;
  /** In the boxes of that place. */
  readonly typed: FormValues;
}

const itemName = 'bag';
/** The built file's name changes with anything that it loads. */
const build = import.meta.url;
/** Whoever comes back to the app later than this begins at home. */
const longestAbsence = 15 * 60 * 1000;
/** With a full storage, photos are what a form can be asked for again. */
const shortText = 20_000;

/** The screen that is shown, as far as it is packed. */
interface Packed {
  /** Files what was typed, for when the screen opens again. */
  readonly fileInput: () => void;
  readonly panel: Element;
}

let shown: Packed | undefined;
/** Only the first screen of a page takes it. */
let before: (Pick<Bag, 'place' | 'typed'> & { readonly term: number }) | undefined;

/** The screen's boxes hold what was typed there before a reload, and are packed from now on. */
export function packWithPage(screen: Packed): void {
  shown = screen;
  const { place, typed, term } = before ?? {};
  before = undefined;
  if (!typed || place !== clientFactory.placeController.where?.token || term !== MySession.term) return;
  // A screen that opens may still fill in what it knows.
  queueMicrotask(() => refillForm(screen.panel, typed));
}

/** The page's own storage, or the one that outlives the app. */
type Keeper = Parameters<typeof webStorage>[0];

export function packBag(keeper: Keeper = 'sessionStorage'): void {
  const storage = webStorage(keeper);
  if (!storage) return;
  shown?.fileInput();
  const entries = [...clientFactory.paramsToKeep(), ...fieldsToKeep()];
  const [places, values] = [entries.map(([where]) => where), entries.map(([, value]) => value)];
  const save = (longestText?: number) => {
    const bag: Bag = {
      build,
      user: MySession.workerId,
      place: clientFactory.placeController.where?.token,
      time: Date.now(),
      places,
      typed: shown ? readForm(shown.panel) : [],
      ...writeValues(values, longestText),
    };
    storage.setItem(itemName, JSON.stringify(bag));
  };
  try {
    save();
  } catch {
    try {
      save(shortText);
    } catch (error) {
      // The older one may tell of work as unfinished that is done by now.
      storage.removeItem(itemName);
      console.warn(error);
    }
  }
}

/** For work that goes on while another app is shown: the next page must not begin it again. */
export function packAgain(): void {
  for (const keeper of ['sessionStorage', 'localStorage'] as const) {
    if (webStorage(keeper)?.getItem(itemName)) packBag(keeper);
  }
}

export function dropBag(keeper: Keeper = 'sessionStorage'): void {
  webStorage(keeper)?.removeItem(itemName);
}

/** A phone's shell may end the whole app while another one is shown, and tab and address with it. */
export async function whileAway<T>(work: () => Promise<T>): Promise<T> {
  if (!globalThis.phoneShell) return work();
  packBag('localStorage');
  try {
    return await work();
  } finally {
    dropBag('localStorage');
  }
}

/** What an earlier page has left. */
export interface Left {
  /** A user's, not a guest's. */
  readonly isUsers: boolean;
  /** Where the user was. */
  readonly from: SimplePlace | undefined;
  /** The page's address can't name that place: tab and address have ended, too. */
  readonly isCopy: boolean;
  /** Once it is taken over. */
  readonly unpacked: Promise<void>;
}

export function unpackBag(placeFromToken: (token: string) => SimplePlace | undefined): Left | undefined {
  const [bag, copy] = (['sessionStorage', 'localStorage'] as const).map(takeOut);
  const found = bag ?? (copy && Date.now() - copy.time < longestAbsence ? copy : null);
  if (found?.build !== build || !MySession.takeOverWork(found.user)) return undefined;
  before = { place: found.place, typed: found.typed, term: MySession.term };
  return {
    isUsers: found.user !== null,
    from: placeFromToken(found.place ?? ''),
    isCopy: found === copy,
    unpacked: takeOver(found).catch(console.warn),
  };
}

async function takeOver(bag: Bag): Promise<void> {
  const { term } = MySession;
  const reader = await import('./readValues').catch(console.warn);
  if (!reader || term !== MySession.term) return;
  for (const [at, value] of reader.readValues(bag).entries()) {
    const where = bag.places[at]!;
    if (value === null) continue;
    if (!('key' in where)) takeOverField(where, value);
    // What has been filed in this page is newer.
    else if (clientFactory.getParam(where) === null) clientFactory.putParam(where, value);
  }
}

function takeOut(keeper: Keeper): Bag | null {
  const text = webStorage(keeper)?.getItem(itemName);
  dropBag(keeper);
  try {
    return text ? JSON.parse(text) : null;
  } catch (error) {
    console.warn(error);
    return null;
  }
}
