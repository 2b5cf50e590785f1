import { fromGps } from '../../platform/map/datum';
import { MapPoint } from '../../shared/model/cb/MapPoint';
import { HsjLastPointInfo } from '../../shared/model/wzcx/HsjLastPointInfo';
import type { HsjLastPointResp } from '../../shared/model/wzcx/HsjLastPointResp';
import { DateUtil } from '../../shared/util/DateUtil';
import { StaticMapUtil } from '../../shared/util/StaticMapUtil';
import { mirrorTimePattern } from '../xcjl/common/parseMirrorTime';

/** What the mirror reported, on the map; none for a report without a place. */
export function toMapPosition(report: HsjLastPointResp | null, carNo: string | null): HsjLastPointInfo | null {
  const gpslat = Number(report?.gpsLat) / 1_000_000;
  const gpslng = Number(report?.gpsLng) / 1_000_000;
  if (!gpslat || !gpslng) return null;
  const point = fromGps({ lng: gpslng, lat: gpslat });
  return new HsjLastPointInfo({
    gpslat,
    gpslng,
    maplat: point.lat,
    maplng: point.lng,
    carNo,
    mapPicUrl: StaticMapUtil.buildImageUrl(0, 0, new MapPoint(point)),
    collecttime: DateUtil.format(mirrorTimePattern, new Date()),
  });
}
