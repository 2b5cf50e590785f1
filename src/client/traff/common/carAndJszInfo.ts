import type { JszResponse } from '../../../shared/model/JszResponse';
import { CarAndJszInfo, carAndJszStore } from '../../../store/CarAndJszInfo';
import { userInfoStore } from '../../../store/LocalUserInfo';
import { MySession } from '../../core/MySession';

/* What home's card shows. It stands apart from `TraffUtil`, which a start does without. */

/** The figures on the home screen's card; before a login those of who used the app last. */
export function loadCarAndJszInfo(): CarAndJszInfo {
  const phoneNo = MySession.loginUser ? MySession.loginUser.phoneNo : userInfoStore.load()?.phoneno;
  if (!phoneNo) return new CarAndJszInfo();
  return carAndJszStore(phoneNo).load() ?? new CarAndJszInfo({ phoneNo });
}

/** Nothing is kept unless a user is logged in. */
export function saveCarAndJszInfo(info: CarAndJszInfo): void {
  if (!MySession.loginUser) return;
  info.lastModified = new Date();
  carAndJszStore(MySession.loginUser.phoneNo).save(info);
}

/** Takes over the server's answer about the user's own licence. */
export function saveLicenceInfo(licence: JszResponse | null): CarAndJszInfo | null {
  const { loginUser } = MySession;
  if (!licence || !loginUser) return null;
  const info = Object.assign(loadCarAndJszInfo(), {
    phoneNo: loginUser.phoneNo,
    jsz: loginUser.licenceNo,
    ljjf: licence.ljjf,
    jszyxqs: licence.yxqs,
    jszcclzrq: licence.cclzrq,
    xm: licence.xm,
    queryJszDate: new Date(),
  });
  saveCarAndJszInfo(info);
  return info;
}
