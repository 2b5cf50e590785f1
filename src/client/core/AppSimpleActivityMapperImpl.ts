import type { SimplePlace } from '../../sdk/SimplePlace';
import type { SimpleView } from '../../sdk/SimpleView';
import { placeClassOf } from '../places';
import { MessageDialog } from './ui/dialog/MessageDialog';
import { PlaceholderView } from './ui/view/PlaceholderView';

type Screens = Readonly<Record<string, new () => SimpleView>>;

const features = import.meta.glob<Screens>('../*/screens.ts', { import: 'screens' });
const loaded = new Map<string, Screens>();
let firstScreens: Screens = {};

/** For the screens that a start opens: they come with the first script, ahead of their feature. */
export function setFirstScreens(screens: Screens): void {
  firstScreens = screens;
}

async function load(folder: string): Promise<void> {
  const screens = await features[`../${folder}/screens.ts`]?.();
  loaded.set(folder, screens ?? {});
}

/**
 * Gives the screen of a place: at once when its feature has been loaded, else as soon as it is.
 * `onFailure` hears when it can't be loaded.
 */
export function mapActivity(
  place: SimplePlace,
  start: (createView: () => SimpleView) => void,
  onFailure: (error: unknown) => void,
): void {
  const FirstScreen = firstScreens[place.view];
  if (FirstScreen) {
    start(() => new FirstScreen());
    return;
  }
  const folders = placeClassOf(place)?.folders ?? [];
  const missing = folders.filter((folder) => !loaded.has(folder));
  const run = () => start(() => createView(place, folders));
  if (!missing.length) {
    run();
    return;
  }
  // The next screen closes it.
  MessageDialog.showLoading();
  Promise.all(missing.map(load)).then(run, onFailure);
}

function createView(place: SimplePlace, folders: readonly string[]): SimpleView {
  for (const folder of folders) {
    const Screen = loaded.get(folder)?.[place.view];
    if (Screen) return new Screen();
  }
  return new PlaceholderView();
}

/** Loads the features that nobody has visited yet, one after the other, while the phone has nothing else to do. */
export async function loadAllFeatures(): Promise<void> {
  for (const path of Object.keys(features)) {
    const folder = path.split('/')[1] as string;
    if (loaded.has(folder)) continue;
    await new Promise((idle) => (window.requestIdleCallback ?? setTimeout)(idle));
    // What fails now is tried again when the user goes there.
    await load(folder).catch(() => {});
  }
}
