import type { ActivityMapper } from '../../sdk/SimpleActivityManager';
import type { SimplePlace } from '../../sdk/SimplePlace';
import type { SimpleView } from '../../sdk/SimpleView';
import { placeClassOf } from '../places';
import { isServerThere } from './isServerThere';
import { clientFactory } from './MyFactoryImpl';
import { MessageDialog } from './ui/dialog/MessageDialog';

type Screens = Readonly<Record<string, new () => SimpleView>>;

const features = import.meta.glob<Screens>('../*/screens.ts', { import: 'screens' });
const loaded = new Map<string, Screens>();
let firstScreens: Screens = {};
/**
 * A page doesn't ask again for a style sheet that has failed once, older ones not for a script either; and the server
 * may have a new build by now. From then on only a new page gets what is missing.
 */
let hasFailed = false;

/** For the screens that a start opens: they come with the first script, ahead of their feature. */
export function setFirstScreens(screens: Screens): void {
  firstScreens = screens;
}

async function load(folder: string): Promise<void> {
  try {
    loaded.set(folder, await features[`../${folder}/screens.ts`]!());
  } catch (error) {
    hasFailed = true;
    console.error(error);
  }
}

/** Gives the screen of a place: at once when its feature has been loaded, else as soon as it is. */
export const mapActivity: ActivityMapper = (place, start, fail) => {
  const FirstScreen = firstScreens[place.view];
  if (FirstScreen) {
    start(() => new FirstScreen());
    return;
  }
  const folder = placeClassOf(place)!.folderOf(place.view);
  const run = () => start(() => new (loaded.get(folder)![place.view]!)());
  if (loaded.has(folder)) {
    run();
    return;
  }
  // The next screen closes it.
  MessageDialog.showLoading();
  if (hasFailed) reopen(place, fail);
  else load(folder).then(() => (loaded.has(folder) ? run() : fail()));
};

/** The page's address names the place already. */
async function reopen(place: SimplePlace, fail: () => void): Promise<void> {
  if ((await isServerThere()) && clientFactory.placeController.where === place) location.reload();
  else fail();
}

export const idle = () => new Promise((resolve) => (window.requestIdleCallback ?? setTimeout)(resolve));

/** Loads the features that nobody has visited yet, one after the other, while the phone has nothing else to do. */
export async function loadAllFeatures(): Promise<void> {
  for (const path of Object.keys(features)) {
    const folder = path.split('/')[1] as string;
    if (loaded.has(folder)) continue;
    await idle();
    if (hasFailed) return;
    await load(folder);
  }
}
