/*
 * Gives the list and the map of claim sites what both need: which list is open, what was saved for
 * it, and how far a site is from the phone. An unknown point or distance is passed on as null and
 * ends as an empty text.
 */
import type { Point } from '../../platform/map';
import { type FastClaimAddress, fastClaimStore } from '../../store/FastClaimAddressInfos';
import { clientFactory } from '../core/MyFactoryImpl';
import { MySession } from '../core/MySession';
import { MapApi } from '../core/map/MapApi';
import { claimTypeParam } from './params';

export const listType = () => clientFactory.getParam(claimTypeParam) ?? '2';

/** The sites that the server named last for this user and list. */
export function savedSites(): readonly FastClaimAddress[] {
  const userId = MySession.getUserId();
  // No user and an empty store both give an empty list.
  return (userId === null ? null : fastClaimStore(userId, listType()).load()?.fastClaimAddressList) ?? [];
}

export function pointOf({ longitude, latitude }: Pick<FastClaimAddress, 'longitude' | 'latitude'>): Point | null {
  return longitude === null || latitude === null ? null : { lng: longitude, lat: latitude };
}

export function metresTo(site: FastClaimAddress, from: Point | null): number | null {
  const point = pointOf(site);
  // Null when either point is unknown.
  return from && point && MapApi.getDistance(from, point);
}

/** Never rounded up. */
export function distanceText(metres: number | null): string {
  if (metres === null) return '';
  // 999.9 metres give "999m", and 1999 give "1Km".
  return metres < 1000 ? `${Math.trunc(metres)}m` : `${Math.trunc(metres / 1000)}Km`;
}
