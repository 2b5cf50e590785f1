import { date, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

/** The number of the road rescue, as the server named it last. */
export class LastRoadRescuePhoneNo extends JSONSerializableBean({
  phoneno: string,
  lastModified: date,
}) {}

export const rescuePhoneStore = store(LastRoadRescuePhoneNo, 'LastRoadRescuePhoneNo');
