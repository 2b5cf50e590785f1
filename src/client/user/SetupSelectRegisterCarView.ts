/*
 * Makes a user with several stored vehicles pick the one to keep. The rows come from the session's
 * user as it was when the view was created; a tap stores the choice and draws again, and submit
 * binds the chosen vehicle. Without any vehicles the screen leads away on load. After the binding
 * the way goes home or to the licence form, depending on the returned user.
 */
import { html } from 'lit-html';
import { HphmCity } from '../../shared/_enum/HphmCity';
import type { UUserVehicleInfo } from '../../shared/model/UUserVehicleInfo';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { send } from '../core/calls';
import { MySession } from '../core/MySession';
import { formNote } from '../core/ui/form/formNote';
import { mButton } from '../core/ui/form/mButton';
import { selectItem } from '../core/ui/list/selectItem';
import { StringUtil } from '../core/util/StringUtil';
import { HomePlace, UserPlace } from '../places';
import { AccountFormView } from './AccountFormView';
import { bindVehicle, keepFirstVehicle, tellBindingFailure } from './bindVehicle';

/** A user with several vehicles from an older version chooses one of them as the own one. */
export class SetupSelectRegisterCarView extends AccountFormView {
  /**
   * Taken once. The rows and the choice therefore refer to the same objects, and the comparison by
   * identity in content works.
   */
  private readonly vehicles = MySession.loginUser?.vehicles ?? [];
  private chosen: UUserVehicleInfo | null = null;

  constructor() {
    super();
    this.showBackButton = false;
    this.swipeBack = false;
  }

  override getTitle() {
    return '选择车辆';
  }

  override init() {
    super.init();
    // Back does nothing here, in line with the hidden button and the disabled swipe.
    this.onBack(() => {});
  }

  override onLoad() {
    super.onLoad();
    // The phone doesn't remember a user without a vehicle: after a reload there is nothing to choose from.
    if (this.vehicles.length) return;
    const leadTo = (view: 'SetupHomeView' | 'SetupPreLoginView') => this.goToAfterSlide(new HomePlace(view));
    // A user who is logged in but has an empty list goes to the home view; without a user the way
    // leads to the screen before the login.
    if (MySession.loginUser) leadTo('SetupHomeView');
    else this.turnAway(() => leadTo('SetupPreLoginView'));
  }

  protected override content() {
    const row = (vehicle: UUserVehicleInfo) =>
      selectItem(vehicle.hphm ?? '', vehicle === this.chosen, () => this.choose(vehicle));
    return html`<div class="accountForm">
      <div class="card" role="radiogroup" aria-label="选择车辆">${this.vehicles.map(row)}</div>
      ${formNote('新版本仅限于收藏一辆车辆,请从收藏列表中选择您最常用的车辆')}
      ${mButton('提交', () => this.submit(), this.chosen ? 'ready' : 'notReady')}
    </div>`;
  }

  private choose(vehicle: UUserVehicleInfo): void {
    this.chosen = vehicle;
    // The choice is a plain field, so only a new drawing moves the mark and turns the button from
    // notReady to ready.
    this.draw();
  }

  private async submit(): Promise<void> {
    if (!this.checkOnline()) return;
    AnalyticsUtil.trackEventChecked('登陆', '点击', '登陆-选择车辆-确定-(176)');
    // This check is what allows the non-null assertion on chosen in the call below. It names no
    // box, as there is none to return to.
    if (!this.passes([!this.chosen, '请选择一辆车作为您的登记车辆'])) return;
    const bound = await send(() => bindVehicle(this.chosen!, HphmCity.Vessa.name), {
      wait: '登记车辆中...',
      keep: keepFirstVehicle,
      fail: tellBindingFailure,
    });
    if (!bound) return;
    // Opens the licence form without setting licenceFlowParam, as this is not a step of a
    // registration.
    this.goTo(StringUtil.isNotEmpty(bound.value.licenceNo) ? new HomePlace() : new UserPlace('SetupRegisterJszView'));
  }
}
