import { date, double, int, list, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

/** A place where the drivers settle a small accident. */
export class FastClaimAddress extends JSONSerializableBean({
  /** Kilometres from the phone; not kept. */
  distance: double,
  latitude: double,
  longitude: double,
  code: int,
  name: string,
  placeName: string,
  telNo: string,
  lastModified: date,
}) {}

/** The claim sites that the server named last. */
export class FastClaimAddressInfos extends JSONSerializableBean({
  lastModified: date,
  fastClaimAddressList: list(FastClaimAddress),
}) {}

/** `type` is "2" for the list behind the home screen, "3" for the one of the accident service. */
export const fastClaimStore = (userId: number, type: '2' | '3') =>
  store(FastClaimAddressInfos, `FastClaimAddressInfos${userId}${type}`);
