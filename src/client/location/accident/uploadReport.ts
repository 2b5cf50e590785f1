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
export async function uploadReport(report: PicEvidenceRequest, photos: readonly (string | null)[]): Promise<void> {
  const images = photos.map((img, at) => new ImgInfo({ img, index: at + 1 })).filter(({ img }) => img);
  const scene = images.filter(({ index }) => index! <= scenePhotos);
  const papers = images.filter(({ index }) => index! > scenePhotos);
  const sent = new PicEvidenceRequest({ ...report, isNew: 'New' });
  /** Breaks off the posts of the scene once one has arrived: each could open a case of its own. */
  const opening = new AbortController();

  async function openCase(nextStep: () => void): Promise<void> {
    // Whoever tries again continues the case: a second one would leave the police with two halves. If they can't be
    // asked, the scene is sent anew.
    const found = report.isNew && !report.acId ? await findCase(report).catch(() => null) : null;
    // An earlier try may have got the number meanwhile.
    report.acId ??= found;
    report.isNew = sent.isNew;
    nextStep();
    if (opening.signal.aborted) return;
    const record = { ...sent, acId: report.acId, imgInfoList: scene };
    const caseId = await postEvidence('accident/uploadData', record, opening.signal);
    report.acId ??= caseId;
    if (!report.acId) throw new Error('The case has got no number');
    opening.abort();
    keepCase({ ...sent, acId: report.acId });
  }

  async function post(nextStep: () => void): Promise<string> {
    sent.acDitrict ??= await findDistrict(sent);
    if (scene.length) {
      await openCase(nextStep).catch((failure: unknown) => {
        // Another try may have opened it meanwhile.
        if (!opening.signal.aborted) throw failure;
      });
    }
    nextStep();
    const caseId = await postEvidence('accident/uploadData', { ...sent, acId: report.acId, imgInfoList: papers });
    forgetCase(report);
    return caseId ?? report.acId!;
  }

  await upload(accidentReportParam, {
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
  // An earlier try must not open a case behind the next upload.
  opening.abort();
}

/** After a lost answer only the police can tell whether they have the scene. */
export async function findCase({ acTime }: PicEvidenceRequest): Promise<string | null> {
  const cases = await queryCases();
  // Some of the server's times end in ".0".
  return cases?.listDetail?.find((known) => known.acTime?.startsWith(acTime!))?.acId ?? null;
}

async function findDistrict({ aclng, acLat }: PicEvidenceRequest): Promise<string> {
  const address = await MapApi.geocoderGetLocation({ lng: Number(aclng), lat: Number(acLat) });
  if (!address) throw new Error('Nobody can tell the district of the accident');
  return address.addressComponents.district;
}
