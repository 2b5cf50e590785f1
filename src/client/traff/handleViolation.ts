/*
 * Carries out what a user can do about one violation: look at its photo or place, or pay for it.
 * Paying runs through `checkLicence`, which asks for the state of a known licence and, where the
 * violation stands on a licence, prepares the order. The results travel to the next screen as
 * parameters of `clientFactory`, so they are all stored before the move. If one of the awaited
 * calls brings nothing, no screen opens.
 */
import type { SimplePlace } from '../../sdk/SimplePlace';
import { MobileConstants_ } from '../../settings';
import { BusinessPicType } from '../../shared/_enum/BusinessPicType';
import { JszRequest } from '../../shared/model/JszRequest';
import { isCapture, isPenalised, type TraffRecord } from '../../shared/model/TraffRecords';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { ask } from '../core/calls';
import { clientFactory } from '../core/MyFactoryImpl';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { isRealNameVerified } from '../core/session/isRealNameVerified';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { present } from '../core/util/present';
import { Purchase } from '../pay/common/Purchase';
import { decisionParams, isRefused, orderOf } from '../pay/common/TraffTools';
import { type PayConfirmRequest, paidFromParam, payConfirmParam, payLicenceParam } from '../pay/params';
import { TraffPlace } from '../places';
import { maskedLicenceNo } from '../user/common/masked';
import { TraffUtil } from './common/TraffUtil';
import { requireLogin, showPhoto, showPlace } from './common/violationScreens';
import { cllxParam, licenceRequestParam, licenceStatusParam, surveilDetailParam, surveilListParam } from './params';
import { yuanOf } from './recordTexts';

/* What can be done about one violation. `isLicence`: it stands on a licence already, and is no camera capture. */

const goTo = (place: SimplePlace) => clientFactory.placeController.goTo(place);

export function openPhoto(isLicence: boolean, record: TraffRecord): void {
  countAction(isLicence, 'Pic');
  if (isLicence) Dialogs.alert('系统提示', '该笔违法记录无现场照片');
  else showPhoto(record);
}

export function openPlace(isLicence: boolean, record: TraffRecord): void {
  countAction(isLicence, 'Location');
  showPlace(record);
}

/** Leads to the screen that takes the card, by way of the licence where that isn't known. */
export async function handleViolation(isLicence: boolean, record: TraffRecord): Promise<void> {
  // Counted before the checks, so taps that lead nowhere are in the figures, too.
  countAction(isLicence, 'Transact');
  if (isRefused(record) || !requireLogin()) return;
  if (isPenalised(record) || isCapture(record)) await checkLicence(isLicence, record);
}

export function countAction(isLicence: boolean, action: string): void {
  // The action `Pic` is counted as `jszPic` for a licence and as `jtwfPic` for a vehicle.
  const [category, prefix] = isLicence ? ['驾驶证业务', 'jsz'] : ['交通违法', 'jtwf'];
  AnalyticsUtil.trackEventChecked(category, 'onclick', prefix + action);
}

/** The licence may not answer for the vehicle. */
export function openServiceGuide(): void {
  AnalyticsUtil.trackEventChecked('驾驶证业务', 'onclick', 'GuideView');
  goTo(new TraffPlace('SetupServiceGuideView'));
}

async function checkLicence(isLicence: boolean, record: TraffRecord): Promise<void> {
  const request = knownLicence();
  if (request) {
    const found = await ask(MyRPC.traff().queryJsz(request).then(present), {
      wait: true,
      canBeTakenBack: true,
      keep: (licence) => TraffUtil.saveJszSummary(licence),
    });
    // Without an answer the user stays here, and neither the numbers nor the parameters below are
    // stored.
    if (!found) return;
    TraffUtil.saveLicenceAndFileNo(request);
    clientFactory.putParam(licenceStatusParam, { licence: found.value });
    clientFactory.putParam(payLicenceParam, null);
  }
  if (isLicence) {
    // A violation on a licence has its order filled before the move, whether or not the licence's
    // state was asked for above.
    const order = await ask(fillOrder(record), { wait: true, canBeTakenBack: true });
    if (!order) return;
    clientFactory.putParam(payConfirmParam, order.value);
  }
  // The vehicle type comes from the list that was opened last. Null is stored as well, so that no
  // type of an earlier violation remains.
  clientFactory.putParam(cllxParam, isLicence ? null : (clientFactory.getParam(surveilListParam)?.cllx ?? null));
  clientFactory.putParam(surveilDetailParam, [isLicence, record]);
  clientFactory.putParam(paidFromParam, clientFactory.placeController.where ?? null);
  // The numbers have to be typed in one case only: a violation from a vehicle's list, with no
  // licence known.
  goTo(new TraffPlace(request || isLicence ? 'SetupQueryDriverlicenseView' : 'SetupInputDriverlicenseView'));
}

/** The licence that needn't be typed: a verified user's own, or the one whose violations were listed. */
function knownLicence(): JszRequest | null {
  // The user's own licence goes before a listed one and also takes its place in the parameter. The
  // `!` relies on a verified user being logged in.
  if (isRealNameVerified()) {
    const { licenceNo: jszh, archiveNo: dabh } = MySession.loginUser!;
    const own = new JszRequest({ jszh, dabh, jszType: 'me' });
    clientFactory.putParam(licenceRequestParam, own);
    return own;
  }
  const last = clientFactory.getParam(licenceRequestParam);
  // A request left by any other flow doesn't count, and the licence is then unknown.
  return last?.jszFlow === 'jsz' ? last : null;
}

/** All of the order but the card. The server takes it without what `TraffTools` adds of vehicle and app. */
async function fillOrder(record: TraffRecord): Promise<PayConfirmRequest> {
  const request = await orderOf(record, BusinessPicType.驾驶证.name, MobileConstants_.violationPayCode);
  // The decision's entries come second, so one that was also named `Amount` would replace the
  // first.
  request.extParams = new Map([['Amount', request.cashAmount], ...decisionParams(record)]);
  // A map keeps the order of its entries, and so the order of these rows. A penalty shows its late
  // fee, any other record its points; missing points read `0分`.
  const lines = new Map([
    ['车牌号码', record.hphm ?? ''],
    ['驾驶证号', maskedLicenceNo(record.jszh)],
    isPenalised(record)
      ? ['\u00a0\u00a0\u00a0滞纳金', `${yuanOf(record.znj)}元`]
      : ['扣分分值', `${record.wfjfs || 0}分`],
    ['违法金额', `${yuanOf(record.fkje)}元`],
  ]);
  return { lines, request, purchase: Purchase.fine(record) };
}
