import type { Point } from '../../../platform/map';
import { fromGps } from '../../../platform/map/datum';
import { type Failure, type Fix, type Stop, shell } from '../../../platform/shell';
import { ShellFailure } from '../../../platform/shell/ShellFailure';
import { MyNativeProxy } from '../MyNativeProxy';
import { MapApi } from './MapApi';

async function onMap(fix: Fix, otherwise?: (position: Point) => Point): Promise<Fix> {
  if (MyNativeProxy.getGpsCoorType() !== 'def') return fix;
  const position = { lng: fix.longitude, lat: fix.latitude };
  const point = (await MapApi.convertorTranslate(position)) ?? otherwise?.(position);
  if (!point) throw new ShellFailure('No converter for the position', 2);
  return { ...fix, longitude: point.lng, latitude: point.lat };
}

/** The phone's own limit holds unless a time is given. */
function withoutIdleTimeout({ timeout = 0, ...options }: PositionOptions): PositionOptions {
  return timeout > 0 ? { ...options, timeout } : options;
}

/** The one way to the phone's position. Fixes come in the map's coordinates. */
export const MapGeolocation = {
  /** Fails with the phone's own failure: 1 refused, 2 not to be had, 3 too late. */
  async getCurrentPosition(options: PositionOptions = {}): Promise<Fix> {
    return onMap(await shell.getPosition(withoutIdleTimeout(options)));
  },

  watchPosition(options: PositionOptions, onFix: (fix: Fix) => void, onFailure: (failure: Failure) => void): Stop {
    // The converter may answer after the end.
    let isWatching = true;
    // A drive goes on where there is no network: the phone works the shift out itself then.
    const convert = (fix: Fix) => onMap(fix, fromGps).then((moved) => isWatching && onFix(moved));
    const stop = shell.watchPosition(withoutIdleTimeout(options), convert, onFailure);
    return () => {
      isWatching = false;
      stop();
    };
  },
};
