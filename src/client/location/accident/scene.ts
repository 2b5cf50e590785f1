import type { PicEvidenceRequest } from '../../../shared/model/PicEvidenceRequest';
import { clientFactory } from '../../core/MyFactoryImpl';
import { isExact } from '../common/fixRules';
import { MyLocationInfo } from '../common/MyLocationInfo';
import { accidentPhotoParams } from '../params';

/** The first photos show the scene; those of the papers may be taken anywhere. */
export const scenePhotos = 3;

/** From then on the report keeps its place and time: it may be looked at again and sent from home. */
export const hasScenePhoto = (): boolean =>
  accidentPhotoParams.slice(0, scenePhotos).some((photo) => clientFactory.getParam(photo));

/** The user is at the accident now. A rough fix counts only while the report has no place. */
export function fileScene(report: PicEvidenceRequest): void {
  const where = MyLocationInfo.whereNow();
  if (!where || (report.acLat && !isExact(where))) return;
  report.acLat = String(where.latitude);
  report.aclng = String(where.longitude);
}
