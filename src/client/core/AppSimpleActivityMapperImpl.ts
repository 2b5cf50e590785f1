import type { ActivityMapper } from '../../sdk/SimpleActivityManager';
import type { SimplePlace } from '../../sdk/SimplePlace';
import type { SimpleView } from '../../sdk/SimpleView';
import { placeClassOf } from '../places';
import { left } from './bag/left';
import { stopWaiting } from './calls';
import { isServerThere } from './isServerThere';
import { clientFactory } from './MyFactoryImpl';
import { MessageDialog } from './ui/dialog/MessageDialog';

type Screens = Readonly<Record<string, new () => SimpleView>>;

const features = import.meta.glob<Screens>('../*/screens.ts', { import: 'screens' });
const loaded = new Map<string, Screens>();
let firstScreens: Screens = {};
/**
 * In one page a browser doesn't ask again for a style sheet that has failed once, an older browser not for a script
 * either; and the server may have a new build by now. From then on only a new page gets what is missing.
 */
let hasFailed = false;
let hasScreen = false;

/** For the screens that a start opens: they come with the first script, ahead of their feature. */
export function setFirstScreens(screens: Screens): void {
  firstScreens = screens;
}

/** False when the feature's code can't be had. The first feature also brings what an earlier page has left. */
async function load(folder: string): Promise<boolean> {
  try {
    const [{ takeOverBag }, screens] = await Promise.all([
      import('./bag/bag'),
      loaded.get(folder) ?? features[`../${folder}/screens.ts`]!(),
    ]);
    await takeOverBag();
    loaded.set(folder, screens);
    return true;
  } catch (error) {
    hasFailed = true;
    console.error(error);
    return false;
  }
}

/** Gives the screen of a place: at once when its feature has been loaded, else as soon as it is. */
export const mapActivity: ActivityMapper = (place, start, fail) => {
  const folder = placeClassOf(place)!.folderOf(place.view);
  const run = (screens: Screens) => {
    hasScreen = true;
    start(() => new screens[place.view]!());
  };
  if (place.view in firstScreens) {
    run(firstScreens);
  } else if (loaded.has(folder) && !left.bag) {
    run(loaded.get(folder)!);
  } else {
    // A user who goes on no longer waits for what the old screen has asked for.
    stopWaiting();
    // The next screen closes it.
    MessageDialog.showLoading();
    // Only after a touch: a start, or a screen that leads on by itself, would reload the page again and again.
    if (hasFailed && hasScreen && navigator.userActivation?.hasBeenActive !== false) reopen(place, fail);
    else load(folder).then((isLoaded) => (isLoaded ? run(loaded.get(folder)!) : fail()));
  }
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
