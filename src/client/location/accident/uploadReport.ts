import { ImgInfo } from '../../../shared/model/ImgInfo';
import { PicEvidenceRequest } from '../../../shared/model/PicEvidenceRequest';
import { clientFactory } from '../../core/MyFactoryImpl';
import { MapApi } from '../../core/map/MapApi';
import { upload } from '../../core/uploads';
import { LocationPlace } from '../../places';
import { forgetCase, keepCase } from '../common/openCase';
import { postEvidence } from '../common/postEvidence';
import { accidentPhotoParams, accidentReportParam, accidentResultParam, uploadTypeParam } from '../params';
import { scenePhotos } from './scene';

/**
 * `photos` stand in the order of their positions. Those of the scene open the case; those of the papers follow under its
 * number.
 */
export function uploadReport(report: PicEvidenceRequest, photos: readonly (string | null)[]): Promise<void> {
  const sent = new PicEvidenceRequest({ ...report, isNew: 'New' });
  const images = photos.map((img, at) => new ImgInfo({ img, index: at + 1 })).filter(({ img }) => img);
  const [scene, papers] = [images.slice(0, scenePhotos), images.slice(scenePhotos)];

  async function post(nextStep: () => void): Promise<string> {
    const address = await MapApi.geocoderGetLocation({ lng: Number(sent.aclng), lat: Number(sent.acLat) });
    if (!address) throw new Error('Nobody can tell the district of the accident');
    sent.acDitrict = address.addressComponents.district;
    nextStep();
    sent.acId = (await postEvidence('accident/uploadData', Object.assign(sent, { imgInfoList: scene }))) ?? sent.acId;
    if (!sent.acId) throw new Error('The case has got no number');
    // Whoever tries again continues the case: a second one would leave the police with two halves.
    report.acId = sent.acId;
    keepCase(sent);
    nextStep();
    const caseId = await postEvidence('accident/uploadData', Object.assign(sent, { imgInfoList: papers }));
    forgetCase(sent);
    return caseId ?? sent.acId;
  }

  return upload(accidentReportParam, {
    name: '事故报案',
    wait: '请稍后',
    post,
    keep(caseId) {
      clientFactory.putParam(accidentResultParam, caseId);
      clientFactory.putParam(uploadTypeParam, 'submit');
      // A user who didn't wait may be writing the next one.
      if (clientFactory.getParam(accidentReportParam) !== report) return;
      clientFactory.removeParams(accidentReportParam, ...accidentPhotoParams);
    },
    leadOn: () => clientFactory.placeController.goTo(new LocationPlace('SetupUploadResultView')),
    done: (caseId) => `您的事故报案信息已上传，编号${caseId}`,
    failed: '提交失败',
  });
}
