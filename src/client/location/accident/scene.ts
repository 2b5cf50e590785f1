import type { LinePoint } from '../../../shared/model/LinePoint';
import type { PicEvidenceRequest } from '../../../shared/model/PicEvidenceRequest';
import { clientFactory } from '../../core/MyFactoryImpl';
import { isExact, longestAge, metresBetween } from '../common/fixRules';
import { MyLocationInfo } from '../common/MyLocationInfo';
import { accidentPhotoParams, sceneParam } from '../params';

/** The first photos show the scene; those of the papers may be taken anywhere. */
export const scenePhotos = 3;
/** In ms. Later the user may have driven on, and still be within a rough fix's circle. */
const refiningTime = 300_000;

/** From then on the report keeps its place and time: it may be looked at again and sent from home. */
export const hasScenePhoto = (): boolean =>
  accidentPhotoParams.slice(0, scenePhotos).some((photo) => clientFactory.getParam(photo));

/**
 * Gives the report the place of its first scene photo. `isThere` says that the user stands there, as for a photo that is
 * just being filed; a later fix only makes a rough place more exact. The police keep the place of a case.
 */
export function placeScene(report: PicEvidenceRequest, isThere = false): void {
  const known = hasScenePhoto() ? clientFactory.getParam(sceneParam) : null;
  // Where the road has to be cleared, the last photo may be taken elsewhere.
  if (report.acId || (isThere && known?.place && isExact(known.place))) return;
  const time = isThere ? Date.now() : known?.time;
  const where = MyLocationInfo.whereNow();
  if (!time) return;
  const isStillThere = Date.now() - time <= longestAge;
  const isInTime = Date.now() - time <= refiningTime;
  const isTaken =
    where && isInTime && ((isThere && isExact(where)) || refines(where, known?.place ?? null, isStillThere));
  const place = isTaken ? where : (known?.place ?? null);
  clientFactory.putParam(sceneParam, { time, place });
  report.acLat = place && String(place.latitude);
  report.aclng = place && String(place.longitude);
}

function refines(where: LinePoint, place: LinePoint | null, isStillThere: boolean): boolean {
  if (!place) return isStillThere;
  const isSame = metresBetween(place, where) <= place.accuracy!;
  return radiusOf(where) < radiusOf(place) && (isSame || (isStillThere && !isExact(place)));
}

/** Phones say less than 0 when they don't know how far off they are. */
const radiusOf = ({ accuracy }: LinePoint) => (accuracy! >= 0 ? accuracy! : Number.POSITIVE_INFINITY);
