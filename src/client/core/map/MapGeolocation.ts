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
/** What the map service has last made of a position. */
let known: { readonly from: Point; readonly to: Point } | undefined;

async function convert(position: Point): Promise<Point> {
  if (known && MapApi.getDistance(known.from, position) <= sameShift) {
    const { from, to } = known;
    return { lng: position.lng - from.lng + to.lng, lat: position.lat - from.lat + to.lat };
  }
  const to = await MapApi.convertorTranslate(position);
  // Where there is no network, the phone works the shift out itself.
  if (!to) return fromGps(position);
  known = { from: position, to };
  return to;
}

async function onMap(own: Fix): Promise<MapFix> {
  if (MyNativeProxy.getGpsCoorType() !== 'def') return { ...own, own };
  const { lng, lat } = await convert({ lng: own.longitude, lat: own.latitude });
  return { ...own, longitude: lng, latitude: lat, own };
}

/** The phone's own limit holds unless a time is given. */
function withoutIdleTimeout({ timeout = 0, ...options }: PositionOptions): PositionOptions {
  return timeout > 0 ? { ...options, timeout } : options;
}

/**
 * Of something that the phone was asked at `since`. The answer takes so long only when the phone has slept meanwhile:
 * it tells of another time than that of waking, and nobody knows of which.
 */
export const isSleptOver = (since: number) => Date.now() - since > 10_000;

/** The one way to the phone's position. Fixes come in the map's coordinates. */
export const MapGeolocation = {
  /** Fails with the phone's own failure: 1 refused, 2 not to be had, 3 too late. */
  async getCurrentPosition(options: PositionOptions = {}): Promise<MapFix> {
    return onMap(await shell.getPosition(withoutIdleTimeout(options)));
  },

  watchPosition(options: PositionOptions, onFix: (fix: MapFix) => void, onFailure: (failure: Failure) => void): Stop {
    // The converter may answer after the end.
    let isWatching = true;
    const tell = async (fix: Fix) => {
      const since = Date.now();
      const moved = await onMap(fix);
      if (isWatching && !isSleptOver(since)) onFix(moved);
    };
    const stop = shell.watchPosition(withoutIdleTimeout(options), tell, onFailure);
    return () => {
      isWatching = false;
      stop();
    };
  },
};
