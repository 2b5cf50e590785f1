import type { JszResponse } from '../../../shared/model/JszResponse';
import { CarAndJszInfo, carAndJszStore } from '../../../store/CarAndJszInfo';
import { userInfoStore } from '../../../store/LocalUserInfo';
import { MySession } from '../../core/MySession';

/* What home's card shows. It stands apart from `TraffUtil`, which a start does without. */

/** Figures that come so soon after a payment may have been asked for before it, on any screen. */
const settlingTime = 60_000;
let lastPaid = 0;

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
  // Without their day the card asks again at its next visit, also in another page.
  if (Date.now() < lastPaid + settlingTime) Object.assign(info, { queryHphmDate: null, queryJszDate: null });
  carAndJszStore(MySession.loginUser.phoneNo).save(info);
}

/** Something has been paid: the card shows no numbers until it knows the new ones. */
export function forgetFigures(): void {
  lastPaid = Date.now();
  saveCarAndJszInfo(Object.assign(loadCarAndJszInfo(), { wfCount: null, ljjf: null }));
}

/** Gives the function that says whether something has been paid since: then an answer about fines or points is old. */
export function watchPayments(): () => boolean {
  const paidBefore = lastPaid;
  return () => paidBefore !== lastPaid;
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
