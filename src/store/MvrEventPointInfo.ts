import { date, double, int, list, long, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

/** A photo that the mirror took, in the map service's coordinates. */
export class MvrEventPoint extends JSONSerializableBean({
  lat: double,
  lng: double,
  direction: int,
  /** A code of `MvrEventType`. */
  type: int,
  userid: long,
  city: string,
  district: string,
  id: string,
  imagePath: string,
  province: string,
  smallImagePath: string,
  smallPic: string,
  smallPicPhonePath: string,
  smallPicTrim: string,
  eventtime: date,
  lastModified: date,
}) {}

/** The user's photos, the newest first. */
export class MvrEventPointInfo extends JSONSerializableBean({ events: list(MvrEventPoint), lastModified: date }) {
  merge(photos: readonly MvrEventPoint[]): this {
    const ids = new Set(this.events.map(({ id }) => id));
    const fresh = photos.filter(({ id }) => !ids.has(id));
    this.events = [...this.events, ...fresh].sort((a, b) => Number(b.eventtime) - Number(a.eventtime));
    this.lastModified = new Date();
    return this;
  }
}

export const mvrEventStore = (userId: number) => store(MvrEventPointInfo, `MvrEventPointInfo${userId}`);
