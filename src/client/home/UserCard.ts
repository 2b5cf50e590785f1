/*
 * Draws the plate, the number of violations, the licence's points and a day count from a record
 * kept on the phone. `refresh` draws that record at once and then queries just the parts that are
 * missing or out of date. Replies are merged into the record, saved and drawn again, so the record
 * is the one source of what the card shows. Each draw goes through `ownFigures`, which holds back
 * figures of a vehicle or licence that isn't the user's.
 */
import './UserCard.css';
import { html, nothing, render } from 'lit-html';
import { JszInfoEffectivenessEnum } from '../../shared/_enum/JszInfoEffectivenessEnum';
import { JszRequest } from '../../shared/model/JszRequest';
import { QuerySurveilRequest } from '../../shared/model/QuerySurveilRequest';
import type { UUser } from '../../shared/model/UUser';
import type { UUserVehicleInfo } from '../../shared/model/UUserVehicleInfo';
import { DateUtil } from '../../shared/util/DateUtil';
import type { CarAndJszInfo } from '../../store/CarAndJszInfo';
import { userInfoStore } from '../../store/LocalUserInfo';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { ask, quietly } from '../core/calls';
import { headAddress } from '../core/chat/headImage';
import { refusalCode } from '../core/MyAsyncCallback';
import { clientFactory } from '../core/MyFactoryImpl';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { loadHeadImage } from '../core/session/loadHeadImage';
import { tapWhenUserKnown } from '../core/session/restoreLogin';
import { DateTimeUtil } from '../core/util/DateTimeUtil';
import { TraffPlace, UserPlace } from '../places';
import { loadCarAndJszInfo, saveCarAndJszInfo, saveLicenceInfo, watchPayments } from '../traff/common/carAndJszInfo';
import { jszInfoFromHomeParam } from '../traff/params';
import { fineListParam, violationsFromHomeParam } from '../violations/params';
import { dayCount } from './dayCount';

const { placeController } = clientFactory;

/** The user's own vehicle and what is due. Before the login it shows the user whom the phone remembers. */
export class UserCard {
  readonly element = document.createElement('section');

  constructor() {
    this.element.className = 'UserCard';
    this.refresh();
  }

  /** Shows what the phone keeps, and asks for what is missing, of an earlier day or from before a payment. */
  refresh(): void {
    const info = loadCarAndJszInfo();
    // Comes before the check for a login, so that a remembered user sees the card as well.
    this.draw(info);
    const { loginUser } = MySession;
    if (!loginUser) return;
    const { currentVehicle, licenceNo } = loginUser;
    // Vehicle and licence have a query date each, so one can be asked for again while the other is
    // still of today.
    const isVehicleFresh = currentVehicle && isAbout(info, currentVehicle) && isOfToday(info.queryHphmDate);
    if (currentVehicle && !isVehicleFresh) this.queryViolations(currentVehicle);
    if (licenceNo && !(info.jsz === licenceNo && isOfToday(info.queryJszDate))) this.queryLicence(loginUser);
    // The record is loaded anew in the callback, because a query may have changed it since `info`
    // was read.
    loadHeadImage(() => this.draw(loadCarAndJszInfo()));
  }

  private queryViolations(vehicle: UUserVehicleInfo): void {
    const { hphm, hpzl, clsbdh } = vehicle;
    // Taken before the request goes out; asking it when the reply arrives tells whether a payment
    // came in between.
    const isOld = watchPayments();
    ask(MyRPC.traff().queryTraffsV2(new QuerySurveilRequest({ hphm, hpzl, clsbdh, enter: true })), {
      keep: (reply) => {
        // After a payment the card asks anew.
        if (!reply || isOld()) return;
        const { traffRecords, yxqz } = reply;
        // A reply without a list counts as 0 violations. The date stops further queries for this
        // vehicle until tomorrow.
        this.keepVehicle(vehicle, { wfCount: traffRecords?.length ?? 0, yxqz, queryHphmDate: new Date() });
      },
      fail: (failure) => {
        // The server refuses to list the violations of a vehicle that has none.
        if (refusalCode(failure)?.includes('L-TT01')) this.queryCleanVehicle(vehicle);
      },
    });
  }

  private queryCleanVehicle(vehicle: UUserVehicleInfo): void {
    const { hphm, hpzl } = vehicle;
    // Without the day of the query: after a failure the next visit asks again.
    this.keepVehicle(vehicle, { wfCount: 0 });
    quietly(MyRPC.traff().queryVehicleInfo2(new QuerySurveilRequest({ hphm, hpzl })), (reply) => {
      // Without a due date the spread adds nothing, and a `yxqz` already kept for this vehicle
      // stays.
      const due = reply?.inspectionDue;
      this.keepVehicle(vehicle, {
        wfCount: 0,
        queryHphmDate: new Date(),
        ...(due && { yxqz: DateUtil.formatDateTime(due) }),
      });
    });
  }

  private keepVehicle(vehicle: UUserVehicleInfo, figures: Partial<CarAndJszInfo>): void {
    // Loads the record afresh and overwrites just the given fields, so the licence's figures
    // survive a change to the vehicle's.
    const info = loadCarAndJszInfo();
    // What is known of another vehicle says nothing about this one.
    if (!isAbout(info, vehicle)) Object.assign(info, { yxqz: null, queryHphmDate: null });
    const { hphm, clsbdh } = vehicle;
    // Must follow the comparison above, which would always match once the new plate is in. Later
    // sources win: for another vehicle with only `wfCount: 0`, the date stays null and the next
    // refresh asks again.
    Object.assign(info, { phoneNo: MySession.loginUser?.phoneNo, hphm, clsbdh }, figures);
    saveCarAndJszInfo(info);
    this.draw(info);
  }

  private queryLicence({ licenceNo, archiveNo }: UUser): void {
    const request = new JszRequest({ jszh: licenceNo, dabh: archiveNo });
    const isOld = watchPayments();
    quietly(MyRPC.traff().queryJszByEffectiveness(request, JszInfoEffectivenessEnum.当天Kavru数据.code), (reply) => {
      // The user may have bound another licence since, or got points.
      if (MySession.loginUser?.licenceNo !== licenceNo || isOld()) return;
      const info = saveLicenceInfo(reply);
      // If nothing was saved, the card stays as it is.
      if (info) this.draw(info);
    });
  }

  private draw(info: CarAndJszInfo): void {
    // The parts are null where the record isn't about the user's own, and their figures then
    // appear as a dash.
    const { plate, vehicle, licence } = ownFigures(info);
    const { days, label, isOverdue } = dayCount(vehicle, licence);
    const picture = headAddress(MySession.loginUser?.headImage);
    // The plate is split after its second character: 京A12345 becomes 京A, set apart, and 12345.
    render(
      html`<div class="UserCard_owner">
          <button aria-label="个人信息" @click=${() => tapWhenUserKnown(openSettings)}><img src=${picture} width="48" height="48" alt="" /></button>
          ${
            plate
              ? html`<b class="UserCard_plate ellipsis"><i>${plate.slice(0, 2)}</i>${plate.slice(2)}</b>`
              : html`<b class="UserCard_plate none">-</b>`
          }
        </div>
        <div class="UserCard_figures">
          <button @click=${() => tapWhenUserKnown(openViolations)}>${figure(vehicle?.wfCount, '笔', '车辆违法', Boolean(vehicle?.wfCount))}</button>
          <button @click=${() => tapWhenUserKnown(openLicence)}>${figure(licence?.ljjf, '分', '驾驶证已计')}</button>
          <div>${figure(days, '天', label, isOverdue)}</div>
        </div>`,
      this.element,
    );
  }
}

/**
 * `??` lets a 0 stand as a figure; null and undefined become the dash.
 */
const figure = (value: number | null | undefined, unit: string, label: string, isBad = false) =>
  html`<b class=${isBad ? 'bad' : nothing}>${value ?? '-'}<small>${unit}</small></b><span>${label}</span>`;

/**
 * Both fields must match: the same plate with a different `clsbdh` counts as another vehicle.
 */
const isAbout = (info: CarAndJszInfo, { hphm, clsbdh }: UUserVehicleInfo) =>
  info.hphm === hphm && info.clsbdh === clsbdh;
/**
 * A missing date is never of today, which is how a record without one gets queried again.
 */
const isOfToday = (date: Date | null) => date !== null && DateTimeUtil.isSameDay(date, new Date());

/** The record may be about a vehicle or a licence that the user has no more. */
function ownFigures(info: CarAndJszInfo) {
  const { loginUser } = MySession;
  const own = loginUser?.currentVehicle;
  // Read only without a login. A logged-in user who has no vehicle thus gets no plate from an
  // earlier one.
  const remembered = loginUser ? null : userInfoStore.load();
  const plate = loginUser ? own?.hphm : remembered?.hphm;
  const licenceNo = loginUser ? loginUser.licenceNo : remembered?.jsz;
  // For a remembered user there is just the plate to compare, so `clsbdh` is checked for a
  // logged-in one alone.
  const isVehicleKnown = own ? isAbout(info, own) : plate && info.hphm === plate;
  return { plate, vehicle: isVehicleKnown ? info : null, licence: licenceNo && info.jsz === licenceNo ? info : null };
}

function openViolations(): void {
  // Both parameters are put before going there, so that the view finds them when it opens.
  clientFactory.putParam(fineListParam, { of: 'ownCar' });
  clientFactory.putParam(violationsFromHomeParam, true);
  placeController.goTo(new TraffPlace('SetupQueryViolationsView'));
}

function openLicence(): void {
  clientFactory.putParam(jszInfoFromHomeParam, true);
  placeController.goTo(new TraffPlace('SetupQueryJszInfoView'));
}

function openSettings(): void {
  AnalyticsUtil.trackEventChecked('首页', '点击', '首页-头像-(147)');
  // Without a logged-in user the tap is tracked but leads nowhere.
  if (MySession.loginUser) placeController.goTo(new UserPlace('SetupUserSettingView'));
}
