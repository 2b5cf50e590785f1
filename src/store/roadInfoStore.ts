import { AllRoadInfo, RoadEventInfo, RoadLineInfo } from '../shared/model/AllRoadInfo';
import { codec, date, int, leftOut, list, plainInt, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

const event = codec(RoadEventInfo, {
  type: int,
  district: string,
  eventContent: string,
  eventId: string,
  eventName: string,
  picBaseUrl: string,
  point: string,
  endTime: date,
  startTime: date,
  picids: list(string),
});

const roadLine = codec(RoadLineInfo, {
  arrow: string,
  city: string,
  district: string,
  linename: string,
  province: string,
  roadLinePart: string,
  speed: string,
  type: string,
  lastModified: date,
  updateDate: date,
  // The map draws without it.
  center: leftOut,
});

const roadInfo = codec(AllRoadInfo, {
  clientRoadLineTime: plainInt,
  linecount: plainInt,
  city: string,
  district: string,
  province: string,
  lastModified: date,
  events: list(event),
  roadlineinfos: list(roadLine),
});

type Area = Pick<AllRoadInfo, 'city' | 'district' | 'province'>;

class AllRoadInfoRequest extends JSONSerializableBean({
  city: string,
  district: string,
  linename: string,
  province: string,
  lastModified: date,
}) {}

const areaStore = ({ city, district, province }: Area) =>
  store(roadInfo, 'AllRoadInfo').of({ city, district, province }, AllRoadInfoRequest);

const nameOf = ({ province, city, district }: Area) => `${province}${city}${district}`;

/** The road conditions of the last minutes, in memory and on the phone. */
class RoadInfoStore {
  private readonly memory = new Map<string, AllRoadInfo>();
  /** For how many milliseconds road conditions hold; the server may change it for all areas. */
  lifetime = 600_000;

  isStale({ lastModified }: AllRoadInfo): boolean {
    return !lastModified || Date.now() - lastModified.getTime() > this.lifetime;
  }

  /** Null when the server has to be asked. What the phone keeps is never newer than what is in memory. */
  find(area: Area): AllRoadInfo | null {
    const info = this.memory.get(nameOf(area)) ?? areaStore(area).load();
    return info && !this.isStale(info) ? info : null;
  }

  /** Takes what the server has just sent. */
  keep(info: AllRoadInfo): void {
    if (info.clientRoadLineTime) this.lifetime = info.clientRoadLineTime * 60_000;
    info.lastModified = new Date();
    this.memory.set(nameOf(info), info);
    areaStore(info).save(info);
  }
}

export const roadInfoStore = new RoadInfoStore();
