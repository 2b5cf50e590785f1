import type { SimplePlace } from '../../../sdk/SimplePlace';
import { clientFactory } from '../MyFactoryImpl';
import { MySession } from '../MySession';
import type { Param } from '../params';
import { fieldsToKeep, takeOverField } from '../session/perUser';
import { readTexts, retype, type TypedTexts } from './typedTexts';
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
  /** Where the user was, for a start that knows no address. */
  readonly place?: string | undefined;
  readonly time: number;
  readonly typed: { readonly place: string | undefined; readonly texts: TypedTexts } | undefined;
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
let typedBefore: Bag['typed'];

/** The screen's boxes hold what was typed there before a reload, and are packed from now on. */
export function packWithPage(screen: Packed): void {
  shown = screen;
  if (typedBefore && typedBefore.place === tokenNow()) retype(screen.panel, typedBefore.texts);
  typedBefore = undefined;
}

const tokenNow = () => clientFactory.placeController.where?.token;

export function packBag(storage = sessionStorage, place?: string): void {
  shown?.fileInput();
  const entries = [...clientFactory.paramsToKeep(), ...fieldsToKeep()];
  const [places, values] = [entries.map(([where]) => where), entries.map(([, value]) => value)];
  const save = (longestText?: number) => {
    const bag: Bag = {
      build,
      user: MySession.workerId,
      place,
      time: Date.now(),
      places,
      typed: shown && { place: tokenNow(), texts: readTexts(shown.panel) },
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
      console.warn(error);
    }
  }
}

/** For work that goes on while another app is shown: the next page must not begin it again. */
export function packAgain(): void {
  if (sessionStorage.getItem(itemName) !== null) packBag();
  if (localStorage.getItem(itemName) !== null) packBag(localStorage, tokenNow());
}

export function dropBag(storage = sessionStorage): void {
  storage.removeItem(itemName);
}

/** A phone's shell may end the whole app while another one is shown, and tab and address with it. */
export async function whileAway<T>(work: () => Promise<T>): Promise<T> {
  if (!globalThis.phoneShell) return work();
  packBag(localStorage, tokenNow());
  try {
    return await work();
  } finally {
    dropBag(localStorage);
  }
}

/** What an earlier page has left. */
export interface Left {
  /** A user's, not a guest's. */
  readonly isUsers: boolean;
  /** Where to go on, if the page's address can't name it. */
  readonly place: SimplePlace | undefined;
}

export async function unpackBag(placeFromToken: (token: string) => SimplePlace | undefined): Promise<Left | undefined> {
  const [bag, copy] = [sessionStorage, localStorage].map(takeOut);
  const found = bag ?? (copy && Date.now() - copy.time < longestAbsence ? copy : null);
  if (found?.build !== build || !MySession.takeOverWork(found.user)) return undefined;
  typedBefore = found.typed;
  const { readValues } = await import('./readValues');
  for (const [at, value] of readValues(found).entries()) {
    const where = found.places[at]!;
    if (value === null) continue;
    if ('key' in where) clientFactory.putParam(where, value);
    else takeOverField(where, value);
  }
  return { isUsers: found.user !== null, place: placeFromToken(found.place ?? '') };
}

function takeOut(storage: Storage): Bag | null {
  const text = storage.getItem(itemName);
  storage.removeItem(itemName);
  return text === null ? null : JSON.parse(text);
}
