import { shell } from '../../../platform/shell';
import { begunPhotosItem, setItem } from '../../../store/MyJSONSerializable';
import { LoginEvent, ScreenEvent, TakeOverEvent } from '../events';
import { clientFactory } from '../MyFactoryImpl';
import { MySession } from '../MySession';
import { MyShellEventManager } from '../MyShellEventManager';
import { fieldsToKeep, perUser, takeOverField } from '../session/perUser';
import { type FormValues, readForm, watchBoxes } from './formValues';
import { type Bag, bagItem, bagStorage, dropBag, isTooOld, left } from './left';
import { refillForm } from './refillForm';
import { type Written, writeValues } from './writeValues';

/*
 * A phone that needs memory drops the page, or ends the whole app, while another app is in front. For that time the
 * storage holds what the screens have handed each other and what stands in the form, and the next page takes it over
 * for the same user. When this page is in front again, `settleBag` takes it out: what the user finishes then must not
 * come back as unfinished.
 */

const { eventBus, placeController } = clientFactory;

let shown: ScreenEvent | undefined;
const begun = perUser(() => ({
  /** What the last page's forms held, until their screens open. */
  forms: new Map<string, FormValues>(),
  /** When the last page wrote this down, until a screen opens: a look at home must not make old work count as new. */
  time: null as number | null,
}));

let cameras = 0;
const isAnotherInFront = () => MyShellEventManager.isPaused || cameras > 0;

/** Called whenever something has changed that the next page must know of, such as an upload's end behind another app. */
export function settleBag(): void {
  if (left.bag) return;
  if (isAnotherInFront()) pack();
  else dropBag();
}

let isListening = false;

function listen(): void {
  if (isListening) return;
  isListening = true;
  watchBoxes();
  shell.listen('pause', settleBag);
  shell.listen('resume', () => {
    clientFactory.isLeaving = false;
    settleBag();
  });
  // The user leaves the page: the pause that follows doesn't mean that another app is in front.
  addEventListener('pagehide', () => {
    clientFactory.isLeaving ||= !isAnotherInFront();
    MyShellEventManager.isPaused = true;
    settleBag();
  });
  eventBus.addHandler(LoginEvent, settleBag);
  eventBus.addHandler(ScreenEvent, (screen) => {
    shown = screen;
    begun.time = null;
    // A screen that opens may still fill in what it knows.
    queueMicrotask(() => {
      const values = begun.forms.get(screen.place);
      if (values) refillForm(screen.panel, values, () => begun.forms.delete(screen.place));
      settleBag();
    });
  });
}

/** A phone's shell may tell of no pause while its camera is shown. */
export async function whileAway<T>(work: () => Promise<T>): Promise<T> {
  cameras++;
  settleBag();
  try {
    return await work();
  } finally {
    cameras--;
    settleBag();
  }
}

/** Without its photos. Longer ones hold up the phone at every pause, and find no room on many. */
const longestBag = 1_000_000;

type Entry = readonly [where: Bag['places'][number], value: unknown];

function pack(): void {
  const storage = bagStorage();
  if (!storage) return;
  shown?.fileInput();
  const place = placeController.where?.token;
  const forms = new Map(begun.forms);
  if (shown && shown.place === place) forms.set(place, readForm(shown.panel));
  const entries: Entry[] = [...clientFactory.paramsToKeep(), ...fieldsToKeep()];
  const time = begun.time ?? Date.now();
  const bag = {
    user: MySession.workerId,
    time,
    place,
    below: history.state?.below,
    isInterrupted: !clientFactory.isLeaving,
    forms: [...forms],
  };
  let photos = write(storage, bag, entries);
  if (!photos) sortByLength(entries);
  while (!photos && entries.pop()) photos = write(storage, bag, entries);
  photos ??= write(storage, { ...bag, forms: [] }, []);
  if (!photos) {
    // The bag that was written before may still hold work that is done by now.
    dropBag();
    return;
  }
  try {
    // A full phone may have no room for the photos: the texts are kept without them.
    setItem(storage, begunPhotosItem, JSON.stringify({ time, photos }));
  } catch (error) {
    storage.removeItem(begunPhotosItem);
    console.warn(error);
  }
}

/** Gives the photos, which lie apart; null when the rest is too long or finds no room. */
function write(storage: Storage, bag: Omit<Bag, 'places' | keyof Written>, entries: readonly Entry[]) {
  const { photos, ...written } = writeValues(entries.map(([, value]) => value));
  const text = JSON.stringify({ ...bag, places: entries.map(([where]) => where), ...written });
  if (text.length > longestBag && entries.length) return null;
  try {
    setItem(storage, bagItem, text);
    return photos;
  } catch (error) {
    console.warn(error);
    return null;
  }
}

/** The longest comes last. Each counts with all that it holds, also what another one shares. */
function sortByLength(entries: Entry[]): void {
  const lengthOf = (value: unknown) => {
    const { rows, refs } = writeValues([value]);
    return JSON.stringify([rows, refs]).length;
  };
  const lengths = new Map(entries.map((entry) => [entry, lengthOf(entry[1])]));
  entries.sort((a, b) => lengths.get(a)! - lengths.get(b)!);
}

/** Comes with the first feature. Fails when the code for it doesn't come: the storage keeps all for another try. */
export async function takeOverBag(): Promise<void> {
  listen();
  const { bag } = left;
  if (!bag) return;
  const { readValues } = await import('./readValues');
  // Its user has gone, or another screen was quicker.
  if (left.bag !== bag) return;
  left.bag = null;
  if (isTooOld(bag)) return;
  try {
    const kept = JSON.parse(bagStorage()?.getItem(begunPhotosItem) ?? 'null');
    const photos = kept?.time === bag.time ? kept.photos : null;
    begun.forms = new Map(bag.forms);
    begun.time = bag.time;
    for (const [at, value] of readValues({ ...bag, photos }).entries()) {
      const where = bag.places[at]!;
      if (value === null) continue;
      if (!('key' in where)) takeOverField(where, value);
      // What has been filed in this page is newer.
      else if (clientFactory.getParam(where) === null) clientFactory.putParam(where, value);
    }
  } catch (error) {
    console.warn(error);
  }
  eventBus.fire(new TakeOverEvent());
}
