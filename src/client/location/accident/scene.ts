import type { LinePoint } from '../../../shared/model/LinePoint';
import type { PicEvidenceRequest } from '../../../shared/model/PicEvidenceRequest';
import { DateUtil } from '../../../shared/util/DateUtil';
import { clientFactory } from '../../core/MyFactoryImpl';
import { isExact, longestAge, metresBetween } from '../common/fixRules';
import { MyLocationInfo } from '../common/MyLocationInfo';
import { accidentPhotoParams, type ScenePhoto, sceneParam } from '../params';

/** The first photos show the scene; those of the papers may be taken anywhere. */
export const scenePhotos = 3;
/** In ms. Later the user may have driven on, and still be within a rough fix's circle. */
const refiningTime = 300_000;
/** In ms. An older place may lie on the way to the scene. */
const freshAge = 10_000;
/** In metres. A rough or old place may be off by so much; an exact one further away belongs to another photo. */
const longestError = 3000;

/** With such a photo the report keeps its place and time: the user may look at it again and send it from home. */
export const hasScenePhoto = (): boolean =>
  accidentPhotoParams.slice(0, scenePhotos).some((photo) => clientFactory.getParam(photo));

/**
 * Gives the report the place of the oldest scene photo that is left. `taken` is the number, from 0, of a photo that is
 * just being filed: the user stands at the scene. A later fix only makes a rough or old place more exact.
 */
export function placeScene(report: PicEvidenceRequest, taken?: number): void {
  // The police keep the place of a case.
  if (report.acId) return;
  const where = MyLocationInfo.whereNow();
  const isLeft = ({ at }: ScenePhoto) => at !== taken && clientFactory.getParam(accidentPhotoParams[at]!);
  const filed = clientFactory.getParam(sceneParam) ?? [];
  const photos = filed.filter(isLeft);
  if (taken !== undefined) {
    const last = photos.at(-1);
    // In a garage only the first photo may have found its place.
    const lastPlace = last && ageOf(last) <= refiningTime ? last.place : null;
    photos.push({ at: taken, time: Date.now(), place: where ?? lastPlace });
  }
  if (!photos.length) return;
  // Once something was posted, the time stays: the case is found again at the police by it.
  if (!report.isNew && filed.length && filed[0].time !== photos[0].time) {
    report.acTime = DateUtil.formatDateTime(new Date(photos[0].time));
  }
  const placed = photos.map((photo) => (where && refines(where, photo) ? { ...photo, place: where } : photo));
  clientFactory.putParam(sceneParam, placed);
  const oldest = placed.find((photo) => photo.place)?.place ?? null;
  const sure = placed.find((photo) => isSure(photo) && metresBetween(photo.place!, oldest!) <= longestError);
  const place = sure?.place ?? oldest;
  report.acLat = place && String(place.latitude);
  report.aclng = place && String(place.longitude);
}

/** Never below 0: after the phone's clock was set back, an old photo would count as new. */
const ageOf = ({ time }: ScenePhoto) => Math.abs(Date.now() - time);

const isSure = ({ time, place }: ScenePhoto) =>
  place !== null && isExact(place) && time - Number(place.timestamp) <= freshAge;

function refines(where: LinePoint, photo: ScenePhoto): boolean {
  const { place } = photo;
  const isStillThere = ageOf(photo) <= longestAge;
  if (!place) return isStillThere;
  const isCloser = radiusOf(where) < radiusOf(place);
  if (isStillThere && !isSure(photo)) return isCloser || isExact(where);
  return isCloser && ageOf(photo) <= refiningTime && metresBetween(place, where) <= place.accuracy!;
}

/** Phones say less than 0 when they don't know how far off they are. */
const radiusOf = ({ accuracy }: LinePoint) => (accuracy! >= 0 ? accuracy! : Number.POSITIVE_INFINITY);
