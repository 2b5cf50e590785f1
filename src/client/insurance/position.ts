import type { Point } from '../../platform/map';
import { ask, type CallOptions } from '../core/calls';
import { MapApi } from '../core/map/MapApi';
import { pointOf } from '../location/common/fixRules';
import { MyLocationInfo } from '../location/common/MyLocationInfo';
import { tell } from './notices';

export async function findPoint(): Promise<Point> {
  return pointOf(await MyLocationInfo.locate());
}

/** Where the phone is, down to the house; the address is empty when nobody can name the point. */
export async function findPlace(): Promise<Point & { readonly address: string }> {
  const point = await findPoint();
  const parts = (await MapApi.geocoderGetLocation(point))?.addressComponents;
  const address = parts ? [parts.province, parts.city, parts.district, parts.street, parts.streetNumber].join('') : '';
  return { ...point, address };
}

/** Gives nothing when the user has been told that there is no position, or has left. */
export async function locate<T>(search: Promise<T>, options?: CallOptions<T>): Promise<T | undefined> {
  return (await ask(search, { ...options, fail: () => tell('定位超时,请稍后重试') }))?.value;
}

/** Asks for a position that nobody reads. */
export function touchPosition(): void {
  MyLocationInfo.locate().catch(() => {});
}
