/*
 * Registers the first vehicle of a user in two server steps under one wait: the city is set from
 * the plate, then the vehicle is bound. The view offers no way back, only forward to the licence.
 * Which licence screen follows depends on the user that the binding returns. Params decide whether
 * the form appears as a step of the registration and how taps are counted.
 */
import './AccountFormView.css';
import { html, nothing } from 'lit-html';
import { HphmCity } from '../../shared/_enum/HphmCity';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { send } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { formNote } from '../core/ui/form/formNote';
import { mButton } from '../core/ui/form/mButton';
import { CoreUtil } from '../core/util/CoreUtil';
import { StringUtil } from '../core/util/StringUtil';
import { UserPlace } from '../places';
import { VehicleFormView } from '../traff/common/VehicleFormView';
import { registerSteps } from './accountSteps';
import { bindVehicle, keepFirstVehicle, tellBindingFailure } from './bindVehicle';
import { fromChatAppParam, licenceFlowParam, registerFlowParam } from './params';

/** Nobody uses the app without a vehicle: a new user registers one here, and so does who has none any more. */
export class SetupRegisterCarView extends VehicleFormView {
  /**
   * Any value but null counts. It changes the button's text and shows the step display, not what
   * is sent.
   */
  private readonly isRegistration = this.param(registerFlowParam) !== null;

  constructor() {
    super('SetupRegisterCarView', true);
    this.showBackButton = false;
    this.swipeBack = false;
  }

  override getTitle() {
    return '登记车辆';
  }

  override init() {
    super.init();
    this.restoreInput();
    // The empty handler belongs with the missing back button and the disabled swipe: going back is
    // meant to do nothing here.
    this.onBack(() => {});
  }

  protected override content() {
    return html`<div class="accountForm">
      ${this.rows()} ${formNote('以上信息仅用于车辆违法查询与缴纳，我们将严格保密，请放心填写。')}
      ${mButton(this.isRegistration ? '下一步' : '提交', () => this.submit())}
      ${this.isRegistration ? registerSteps(3) : nothing}
    </div>`;
  }

  private async submit(): Promise<void> {
    if (!this.checkOnline()) return;
    this.countTap();
    const vehicle = this.typedVehicle();
    const { textBox } = this.plate;
    // The first row looks at the box itself, so an empty one gets a different text from a plate
    // that is typed but not valid.
    const isFit = this.passes(
      [StringUtil.isEmpty(textBox.getText()), '请输入车牌号', textBox],
      [!CoreUtil.isValidPlateNumber(vehicle.hphm, vehicle.hpzl), '请输入正确的车牌号', textBox],
      [StringUtil.isEmpty(vehicle.clsbdh), '请输入车辆识别代码', this.identification],
    );
    if (!isFit) return;

    // The first two characters of the plate name the city: XY12345 is looked up as XY. An unknown
    // prefix falls back to the city of HphmCity.Vessa.
    const cityName = HphmCity.cityByPrefix(vehicle.hphm.slice(0, 2)) ?? HphmCity.Vessa.name;
    let hasCity = false;
    const bound = await send(
      async (nextStep) => {
        const city = await MyRPC.user().modifyUserCity(cityName);
        nextStep('登记车辆中...');
        // Tells fail which of the two steps broke. It has to be set after the first await and
        // before bindVehicle.
        hasCity = true;
        // The session follows the server at once: the city stays changed even if the binding fails
        // afterwards.
        MySession.setCurrentCity(city);
        return bindVehicle(vehicle);
      },
      {
        wait: '正在验证车信息...',
        keep: keepFirstVehicle,
        // Before the city is set, a failure has nothing to do with the vehicle, so the binding
        // messages would mislead.
        fail: (failure) =>
          hasCity ? tellBindingFailure(failure) : Dialogs.alert('系统提示', '网络通信异常，请稍后再试'),
      },
    );
    if (!bound) return;
    // A user whose licence is known already gets the screen that shows it in place of the form.
    if (StringUtil.isNotEmpty(bound.value.licenceNo)) {
      this.goTo(new UserPlace('SetupJszExistView'));
    } else {
      // Makes the licence form show itself as the last step of the registration.
      this.putParam(licenceFlowParam, true);
      this.goTo(new UserPlace('SetupRegisterJszView'));
    }
  }

  private countTap(): void {
    // No return here: a tap that came through the chat app is counted in addition to one of the
    // two events below.
    if (this.param(fromChatAppParam)) {
      AnalyticsUtil.trackEventChecked('微信登陆', '点击', '微信登陆-登记车辆-下一步-(185)');
    }
    if (MySession.loginUser) AnalyticsUtil.trackEventChecked('登陆', '点击', '登陆-登记车辆-下一步-(173)');
    else AnalyticsUtil.trackEventChecked('注册', '点击', '注册-登记车辆-下一步-(167)');
  }
}
