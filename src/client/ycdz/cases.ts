/*
 * Holds the two lookups that the case screens share: a case by its number, and the place of an
 * accident by its coordinates.
 */
import type { AcInfo } from '../../shared/model/remoterespy/AcInfo';
import { RemoterespyRequestData } from '../../shared/model/remoterespy/RemoterespyRequestData';
import { MyRPC } from '../core/MyRPC';
import { MapApi } from '../core/map/MapApi';

export const queryCase = (acId: string) => MyRPC.rrespy().queryRemoterespy(new RemoterespyRequestData({ acId }));

/** District and street of an accident; empty when nobody can tell. */
export async function placeOfCase({ aclng, acLat }: Pick<AcInfo, 'aclng' | 'acLat'>): Promise<string> {
  // Both coordinates are needed: if one is missing or empty, the map service isn't asked.
  const found = aclng && acLat ? await MapApi.geocoderGetLocation({ lng: Number(aclng), lat: Number(acLat) }) : null;
  return found ? found.addressComponents.district + found.addressComponents.street : '';
}
