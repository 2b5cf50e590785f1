import { toGps } from '../src/platform/map/datum';
import type { Failure, Fix, Stop } from '../src/platform/shell';
import { browserShell } from '../src/platform/shell/browserShell';
import { GeoUtil } from '../src/shared/util/GeoUtil';
import { block, fromGrid, pointOf } from './city';

/**
 * Where the sample phone is. It drives round four main streets of the sample city, as its panel says. A browser under
 * remote control keeps its own position until a key of the panel is pressed: tests set that one.
 */
const modes = { stand: 'Stand', drive: 'Drive', tunnel: 'Tunnel', refuse: 'Refuse' };
type Mode = keyof typeof modes;

const side = 3 * block;
const fixPeriod = 1000;

let mode: Mode | undefined;
/** Metres along the round; it begins on 中山路, shortly before 人民路. */
let driven = side - 160;
let engine: ReturnType<typeof setInterval> | undefined;
const watches = new Set<() => void>();

/** East, north, west, south. */
function pointAt(metres: number) {
  const along = metres % side;
  const [u, v] = [
    [along - side, 0],
    [0, -along],
    [-along, -side],
    [-side, along - side],
  ][Math.floor(metres / side) % 4];
  return pointOf(fromGrid(u, v));
}

/** Metres per second: free road, and a queue now and then. */
const speedAt = (metres: number) => [13, 12, 5.5, 3.5, 11, 14][Math.floor(metres / 210) % 6];

const isMoving = () => mode === 'drive' || mode === 'tunnel';
/** Driving, it speaks in the map's coordinates: a test can then jump through minutes without a request for each fix. */
const coordinates = () => (mode && mode !== 'stand' ? 'mapll' : 'def');

function fix(): Fix {
  if (mode === 'refuse') throw { code: 1, message: 'Refused' };
  if (mode === 'tunnel') throw { code: 3, message: 'No satellites' };
  const [here, ahead] = [pointAt(driven), pointAt(driven + 5)];
  const { lng, lat } = coordinates() === 'def' ? toGps(here) : here;
  const heading = GeoUtil.bearing(here.lng, here.lat, ahead.lng, ahead.lat);
  const speed = isMoving() ? speedAt(driven) : 0;
  return { longitude: lng, latitude: lat, accuracy: 8, altitude: null, altitudeAccuracy: null, heading, speed };
}

const panel = document.createElement('aside');
panel.className = 'sample-drive';
const keys = Object.entries(modes).map(([name, text]) => {
  const key = Object.assign(document.createElement('button'), { name, textContent: text });
  key.addEventListener('click', () => choose(name as Mode));
  return key;
});
panel.append(...keys);

function choose(next: Mode): void {
  mode = next;
  for (const key of keys) key.ariaPressed = String(key.name === mode);
  Object.assign(globalThis.phoneShell!, { getPosition: async () => fix() });
  Object.assign(globalThis.NativeProxy!, { gpsCoorType: coordinates });
  clearInterval(engine);
  engine = setInterval(() => {
    if (isMoving()) driven += speedAt(driven);
    for (const tell of [...watches]) tell();
  }, fixPeriod);
}

/** The panel shows for as long as the app watches the position. */
export function watchPosition(
  options: PositionOptions,
  onFix: (fix: Fix) => void,
  onFailure: (failure: Failure) => void,
): Stop {
  const fail = (failure: Failure) => {
    // As in a browser, a watch that was refused never speaks again.
    if (failure.code === 1) watches.delete(tell);
    onFailure(failure);
  };
  const tell = () => void Promise.resolve().then(fix).then(onFix, fail);
  const stopBrowser = mode
    ? undefined
    : browserShell.watchPosition(
        options,
        (own) => mode ?? onFix(own),
        (failure) => mode ?? onFailure(failure),
      );
  watches.add(tell);
  document.body.append(panel);
  if (mode) tell();
  return () => {
    stopBrowser?.();
    watches.delete(tell);
    if (!watches.size) panel.remove();
  };
}

if (!navigator.webdriver) choose('stand');
