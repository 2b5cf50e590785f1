import type { Point } from '../../../platform/map';
import { ImgInfo } from '../../../shared/model/ImgInfo';
import { PicEvidenceRequest } from '../../../shared/model/PicEvidenceRequest';
import { MapApi } from '../../core/map/MapApi';
import { postEvidence } from '../common/postEvidence';

/** The photos of the scene open the case; those of the papers follow under its number. */
const scenePhotos = 3;

/**
 * An upload outlives the visit that began it. Until its first answer the report has no number, and sending it
 * again would open a second case: a later visit waits for the same upload.
 */
export const runningUploads = new WeakMap<PicEvidenceRequest, Promise<string>>();

/** Gives the case number. `photos` stand in the order of their positions; `nextStep` is that of the `send`. */
export function uploadReport(
  report: PicEvidenceRequest,
  photos: readonly (string | null)[],
  point: Point,
  nextStep: () => void,
): Promise<string> {
  const upload = postTwice(report, photos, point, nextStep).finally(() => runningUploads.delete(report));
  runningUploads.set(report, upload);
  return upload;
}

const postTwice: typeof uploadReport = async (report, photos, point, nextStep) => {
  if (report.acLat === null || report.aclng === null) {
    report.acLat = String(point.lat);
    report.aclng = String(point.lng);
  }
  const address = await MapApi.geocoderGetLocation(point);
  if (!address) throw new Error('Nobody can tell the district of the accident');
  const fields = { ...report, acDitrict: address.addressComponents.district, isNew: 'New' };
  const images = photos.map((img, at) => new ImgInfo({ img, index: at + 1 }));
  const post = (some: ImgInfo[]) => {
    nextStep();
    const imgInfoList = some.filter(({ img }) => img);
    return postEvidence('accident/uploadData', new PicEvidenceRequest({ ...fields, acId: report.acId, imgInfoList }));
  };

  report.acId = (await post(images.slice(0, scenePhotos))) ?? report.acId;
  if (!report.acId) throw new Error('The case has got no number');
  return (await post(images.slice(scenePhotos))) ?? report.acId;
};
