import { date, double, int, list } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

/** In the map service's coordinates. */
export class StartUpLocationInfo extends JSONSerializableBean({
  lat: double,
  lng: double,
  pushId: int,
  lastModified: date,
}) {}

/** Where the car was started, for each pushed message that the user has looked at. */
export class MvrStartUpLocationInfos extends JSONSerializableBean({
  list: list(StartUpLocationInfo),
  lastModified: date,
}) {}

export const startUpStore = (userId: number) => store(MvrStartUpLocationInfos, `MvrStartUpLocationInfos${userId}`);
