import { MvrInstallPoint } from '../shared/model/hljs/MvrInstallPoint';
import { dayLength } from '../shared/util/chinaTime';
import { codec, date, list, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

const installPoint = codec(MvrInstallPoint, {
  cityId: string,
  code: string,
  latitude: string,
  locationName: string,
  longitude: string,
  name: string,
  optUser: string,
  phone: string,
  provinceId: string,
  workTime: string,
  lastModified: date,
  updateTime: date,
});

/** Where a city's mirrors are installed. */
class LocalMvrInstallPointInfo extends JSONSerializableBean({
  lastModified: date,
  list: list(installPoint),
}) {}

const installPointStore = (city: string) => store(LocalMvrInstallPointInfo, `LocalMvrInstallPointInfo${city}`);

/** Null when they have to be fetched: none were stored, not within the last 24 hours, or by a clock that ran ahead. */
export function loadInstallPoints(city: string): MvrInstallPoint[] | null {
  const stored = installPointStore(city).load();
  if (!stored?.lastModified) return null;
  const age = Date.now() - stored.lastModified.getTime();
  return age >= 0 && age <= dayLength ? stored.list : null;
}

export function saveInstallPoints(points: MvrInstallPoint[], city: string): void {
  if (points.length) installPointStore(city).save(new LocalMvrInstallPointInfo({ list: points }));
}
