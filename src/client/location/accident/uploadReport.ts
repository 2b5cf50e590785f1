import type { Address } from '../../../platform/map';
import { ImgInfo } from '../../../shared/model/ImgInfo';
import { PicEvidenceRequest } from '../../../shared/model/PicEvidenceRequest';
import { clientFactory } from '../../core/MyFactoryImpl';
import { MapApi } from '../../core/map/MapApi';
import { upload } from '../../core/uploads';
import { LocationPlace } from '../../places';
import { queryCases } from '../../ycdz/common/queryCases';
import { forgetCase, keepCase } from '../common/openCase';
import { postEvidence } from '../common/postEvidence';
import { accidentReportParam, accidentResultParam, lastReportParams, uploadTypeParam } from '../params';
import { scenePhotos } from './scene';

/**
 * `photos` stand in the order of their positions. Those of the scene open the case, unless the police have them already;
 * those of the papers follow under its number.
 */
export function uploadReport(report: PicEvidenceRequest, photos: readonly (string | null)[]): Promise<void> {
  /** Breaks off the posts of the scene: each could open a case of its own. */
  const opening = new AbortController();
  let lastTry: Promise<string>;
  let address: Address | null = null;
  let isDone = false;
  let isSceneTaken = false;
  const images = photos.map((img, at) => new ImgInfo({ img, index: at + 1 })).filter(({ img }) => img);
  const scene = images.filter(({ index }) => index! <= scenePhotos);
  const papers = images.filter(({ index }) => index! > scenePhotos);

  function post(nextStep: () => void): Promise<string> {
    const own = postBoth(nextStep);
    lastTry = own;
    // The user is told that it has failed: an earlier try must not go on behind the next upload.
    own.catch(() => own === lastTry && opening.abort());
    return own;
  }

  async function postBoth(nextStep: () => void): Promise<string> {
    const sent = new PicEvidenceRequest({ ...report, isNew: 'New' });
    address ??= await MapApi.geocoderGetLocation({ lng: Number(sent.aclng), lat: Number(sent.acLat) });
    if (!address) throw new Error('Nobody can tell the district of the accident');
    sent.acDitrict = address.addressComponents.district;
    if (scene.length) {
      // Whoever tries again continues the case: a second one would leave the police with two halves.
      const found = report.isNew && !report.acId ? await findCase(report) : null;
      // An earlier try may have got the number meanwhile.
      report.acId ??= found;
      report.isNew = sent.isNew;
      nextStep();
      Object.assign(sent, { acId: report.acId, imgInfoList: scene });
      const caseId = await postEvidence('accident/uploadData', sent, opening.signal).catch((failure: unknown) => {
        if (!isSceneTaken) throw failure;
        return null;
      });
      report.acId ??= caseId;
      if (!report.acId) throw new Error('The case has got no number');
      isSceneTaken = true;
      opening.abort();
      sent.acId = report.acId;
      if (!isDone) keepCase(sent);
    }
    nextStep();
    const caseId = await postEvidence('accident/uploadData', Object.assign(sent, { imgInfoList: papers }));
    isDone = true;
    forgetCase(sent);
    return caseId ?? sent.acId!;
  }

  return upload(accidentReportParam, {
    name: '事故报案',
    wait: '请稍后',
    post,
    keep(caseId) {
      clientFactory.putParam(accidentResultParam, caseId);
      clientFactory.putParam(uploadTypeParam, 'submit');
      clientFactory.removeParams(...lastReportParams);
    },
    leadOn: () => clientFactory.placeController.goTo(new LocationPlace('SetupUploadResultView')),
    done: (caseId) => `您的事故报案信息已上传，编号${caseId}`,
    failed: '提交失败',
  });
}

/** After a lost answer only the police can tell whether they have the scene. Without their word it is sent anew. */
async function findCase({ acTime }: PicEvidenceRequest): Promise<string | null> {
  const cases = await queryCases().catch(() => null);
  // Some of the server's times end in ".0".
  return cases?.listDetail?.find((known) => known.acTime?.startsWith(acTime!))?.acId ?? null;
}
