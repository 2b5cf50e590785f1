import { MobileConstants_ } from '../settings';
import { date, nested } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { mirrorPoint } from './mirrorPoint';
import { store } from './store';

/** The end of the last track that the user looked at. */
export class LocalUserGjhfInfo extends JSONSerializableBean({
  hsjLastPointInfo: nested(mirrorPoint),
  lastModified: date,
}) {}

export const gjhfStore = (userId: number | null) =>
  store(LocalUserGjhfInfo, 'LocalUserGjhfInfo').of({ appSource: MobileConstants_.appName, userId: String(userId) });
