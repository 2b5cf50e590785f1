import { PicEvidenceRequest } from '../shared/model/PicEvidenceRequest';
import { int, leftOut, string } from './codec';
import { store } from './store';

/** An accident whose first photos have opened a case with the police, while the others have yet to reach them. */
export const openCaseStore = store(PicEvidenceRequest, 'LocalOpenCase', {
  acId: string,
  userId: int,
  ...{ acAreaId: string, acDitrict: string, acLat: string, aclng: string, acTime: string, acCarNum: int },
  ...{ uName1: string, uMobile1: string, insurerId1: int, aC_Responsibility1: int },
  ...{ uName2: string, uMobile2: string, insurerId2: int, aC_Responsibility2: int },
  ...{ uName3: string, uMobile3: string, insurerId3: int },
  isNew: string,
  source: string,
  imgInfoList: leftOut,
});
