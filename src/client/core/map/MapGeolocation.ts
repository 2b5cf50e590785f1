import type { Point } from '../../../platform/map';
import { fromGps } from '../../../platform/map/datum';
import { type Failure, type Fix, type Stop, shell } from '../../../platform/shell';
import { MyNativeProxy } from '../MyNativeProxy';
import { MapApi } from './MapApi';

/** In the map's coordinates. */
export interface MapFix extends Fix {
  /** As the phone gave it. */
  readonly own: Fix;
}

/** In metres. Two places so near to each other are shifted alike. */
const sameShift = 200;
/** In metres. A shift from so far away is a few metres off: better than a mark that waits for the map service. */
const usableShift = 2000;
/** The last position that was converted: by the map service, or by the app itself when the service gave no answer. */
let known: { readonly from: Point; readonly to: Point; readonly isTold: boolean } | undefined;
let asking: Promise<void> | null = null;

const isNear = (position: Point, reach: number) =>
  known !== undefined && MapApi.getDistance(known.from, position) <= reach;

/** Whoever asks meanwhile waits for the same answer. */
function learnShift(from: Point): Promise<void> {
  asking ??= MapApi.convertorTranslate(from).then((to) => {
    known = { from, to: to ?? fromGps(from), isTold: to !== null };
    asking = null;
  });
  return asking;
}

async function convert(position: Point): Promise<Point> {
  const renewed = known?.isTold && isNear(position, sameShift) ? null : learnShift(position);
  if (!isNear(position, usableShift)) await renewed;
  // That question may have been about another place.
  if (!isNear(position, usableShift)) return fromGps(position);
  const { from, to } = known!;
  return { lng: position.lng - from.lng + to.lng, lat: position.lat - from.lat + to.lat };
}

async function onMap(own: Fix): Promise<MapFix> {
  if (MyNativeProxy.getGpsCoorType() === 'mapll') return { ...own, own };
  const { lng, lat } = await convert({ lng: own.longitude, lat: own.latitude });
  return { ...own, longitude: lng, latitude: lat, own };
}

/** The phone's own limit holds unless a time is given. */
function withoutIdleTimeout({ timeout = 0, ...options }: PositionOptions): PositionOptions {
  return timeout > 0 ? { ...options, timeout } : options;
}

/**
 * Whether the phone has slept since it was asked for something, at `since`: only then an answer takes so long. What
 * such an answer tells is old, and nobody knows how old.
 */
export const isSleptOver = (since: number) => Date.now() - since > 10_000;

/** The one way to the phone's position. Fixes come in the map's coordinates. */
export const MapGeolocation = {
  /** Fails with the phone's own failure: 1 refused, 2 not to be had, 3 too late. */
  async getCurrentPosition(options: PositionOptions = {}): Promise<MapFix> {
    return onMap(await shell.getPosition(withoutIdleTimeout(options)));
  },

  watchPosition(options: PositionOptions, onFix: (fix: MapFix) => void, onFailure: (failure: Failure) => void): Stop {
    // The converter may answer after the end, or when a newer fix has been told.
    let isWatching = true;
    let count = 0;
    let newest = 0;
    const tell = async (fix: Fix) => {
      const since = Date.now();
      const number = ++count;
      const moved = await onMap(fix);
      if (!isWatching || number < newest || isSleptOver(since)) return;
      newest = number;
      onFix(moved);
    };
    const stop = shell.watchPosition(withoutIdleTimeout(options), tell, onFailure);
    return () => {
      isWatching = false;
      stop();
    };
  },
};
