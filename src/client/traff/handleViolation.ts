import type { SimplePlace } from '../../sdk/SimplePlace';
import { MobileConstants_ } from '../../settings';
import { BusinessPicType } from '../../shared/_enum/BusinessPicType';
import { JszRequest } from '../../shared/model/JszRequest';
import { MobilePayRequest, PaymentMsgType } from '../../shared/model/pay/MobilePayRequest';
import { type TraffRecord, WflxEnum } from '../../shared/model/TraffRecords';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { ask } from '../core/calls';
import { clientFactory } from '../core/MyFactoryImpl';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { isRealNameVerified } from '../core/session/isRealNameVerified';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { present } from '../core/util/present';
import { Purchase } from '../pay/common/Purchase';
import { namedAfter } from '../pay/common/TraffTools';
import { cllxParam, type PayConfirmRequest, payConfirmParam, payLicenceParam } from '../pay/params';
import { TraffPlace, UserPlace } from '../places';
import { maskedLicenceNo } from '../user/common/masked';
import { savedListParam, surveilPhotoParam, wfdzParam } from '../violations/params';
import { TraffUtil } from './common/TraffUtil';
import { licenceRequestParam, licenceStatusParam, paidFromParam, surveilDetailParam, surveilListParam } from './params';
import { yuanOf } from './recordTexts';

/* What can be done about one violation. `isLicence`: it stands on a licence already, and is no camera capture. */

const { 已处罚的违法事实, 非现场违法事实, 正在处理中, 本系统不支持确认解档, 非现场违法事实_罚金为零 } = WflxEnum;
const payableKinds = [已处罚的违法事实, 非现场违法事实, 非现场违法事实_罚金为零];
const goTo = (place: SimplePlace) => clientFactory.placeController.goTo(place);

export function openPhoto(isLicence: boolean, { xh }: TraffRecord): void {
  countAction(isLicence, 'Pic');
  if (isLicence) Dialogs.alert('系统提示', '该笔违法记录无现场照片');
  else if (requireLogin()) {
    clientFactory.putParam(surveilPhotoParam, xh);
    goTo(new TraffPlace('SetupSurveilPhotoView'));
  }
}

export function openPlace(isLicence: boolean, record: TraffRecord): void {
  countAction(isLicence, 'Location');
  if (!requireLogin()) return;
  clientFactory.putParam(wfdzParam, record);
  goTo(new TraffPlace('SetupWfdzView'));
}

/** Leads to the screen that takes the card, by way of the licence where that isn't known. */
export async function handleViolation(isLicence: boolean, record: TraffRecord): Promise<void> {
  countAction(isLicence, 'Transact');
  if (record.wflx === 本系统不支持确认解档.code) {
    Dialogs.alert('系统提示', '该笔违法记录无法在本系统办理，请到交管部门柜台窗口咨询。');
  } else if (record.wflx === 正在处理中.code) {
    Dialogs.alert('系统提示', '该笔违法系统处理中，请稍后再查询。');
  } else if (requireLogin() && payableKinds.some(({ code }) => code === record.wflx)) {
    await checkLicence(isLicence, record);
  }
}

export function countAction(isLicence: boolean, action: string): void {
  const [category, prefix] = isLicence ? ['驾驶证业务', 'jsz'] : ['交通违法', 'jtwf'];
  AnalyticsUtil.trackEventChecked(category, 'onclick', prefix + action);
}

/** The licence may not answer for the vehicle. */
export function openServiceGuide(): void {
  AnalyticsUtil.trackEventChecked('驾驶证业务', 'onclick', 'GuideView');
  goTo(new TraffPlace('SetupServiceGuideView'));
}

function requireLogin(): boolean {
  if (!MySession.loginUser) goTo(new UserPlace('SetupLoginView'));
  return MySession.loginUser !== null;
}

async function checkLicence(isLicence: boolean, record: TraffRecord): Promise<void> {
  const request = knownLicence();
  if (request) {
    const found = await ask(MyRPC.traff().queryJsz(request).then(present), {
      wait: true,
      keep: (licence) => {
        TraffUtil.saveJszSummary(licence);
        TraffUtil.saveLicenceAndFileNo(request);
      },
    });
    if (!found) return;
    clientFactory.putParam(licenceStatusParam, { licence: found.value });
    clientFactory.putParam(payLicenceParam, null);
  }
  if (isLicence) {
    const order = await ask(fillOrder(record), { wait: true });
    if (!order) return;
    clientFactory.putParam(payConfirmParam, order.value);
  } else {
    // The other list's vehicle may be of another type: it has to ask again before it pays.
    clientFactory.removeParams(savedListParam);
    clientFactory.putParam(cllxParam, clientFactory.getParam(surveilListParam)?.cllx ?? null);
  }
  clientFactory.putParam(surveilDetailParam, [isLicence, record]);
  clientFactory.putParam(paidFromParam, clientFactory.placeController.where ?? null);
  goTo(new TraffPlace(request || isLicence ? 'SetupQueryDriverlicenseView' : 'SetupInputDriverlicenseView'));
}

/** The licence that needn't be typed: a verified user's own, or the one whose violations were listed. */
function knownLicence(): JszRequest | null {
  if (isRealNameVerified()) {
    const { licenceNo: jszh, archiveNo: dabh } = MySession.loginUser!;
    const own = new JszRequest({ jszh, dabh, jszType: 'me' });
    clientFactory.putParam(licenceRequestParam, own);
    return own;
  }
  const last = clientFactory.getParam(licenceRequestParam);
  return last?.jszFlow === 'jsz' ? last : null;
}

/** All of the order but the card. */
async function fillOrder(record: TraffRecord): Promise<PayConfirmRequest> {
  const cashAmount = record.orderAmount();
  const request = new MobilePayRequest({
    bizName: BusinessPicType.驾驶证.name,
    bizType: PaymentMsgType.手机业务.code,
    cashAmount,
    productCode: MobileConstants_.violationPayCode,
  });
  const channel = await MyRPC.traff().queryTraffTypeNo(request, record).then(present);
  request.bizTypeNo = channel.get('Typeno') ?? null;
  request.payType = channel.get('Paytype') ?? null;
  request.extParams = new Map<string, unknown>([
    ['Amount', cashAmount],
    ...namedAfter(record, 'hphm', 'hpzl', 'jdsbh', 'dsr'),
    ['Zjhm', record.jszh],
    ...namedAfter(record, 'fkje', 'znj', 'cljg', 'clsj', 'wfxw', 'wfxwmc', 'wfsj', 'wfdz', 'wfjfs', 'fxjg', 'zqmj'),
  ]);
  const lines = new Map([
    ['车牌号码', record.hphm ?? ''],
    ['驾驶证号', maskedLicenceNo(record.jszh)],
    record.wflx === 已处罚的违法事实.code
      ? ['\u00a0\u00a0\u00a0滞纳金', `${yuanOf(record.znj)}元`]
      : ['扣分分值', `${record.wfjfs || 0}分`],
    ['违法金额', `${yuanOf(record.fkje)}元`],
  ]);
  return { lines, request, purchase: Purchase.fine(record) };
}
