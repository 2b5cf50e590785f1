/*
 * Lets the user change the one vehicle of the account and bind it anew. The form starts with
 * restored input or, without any, with the vehicle that MySession holds. Saving checks the typed
 * values, sends them through bindVehicle, puts the user that comes back into the session and only
 * then leaves the screen.
 */
import './AccountFormView.css';
import { html } from 'lit-html';
import { MobileConstants_ } from '../../settings';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { send } from '../core/calls';
import { MySession } from '../core/MySession';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { formNote } from '../core/ui/form/formNote';
import { mButton } from '../core/ui/form/mButton';
import { closeKeyboard } from '../core/ui/view/closeKeyboard';
import { CoreUtil } from '../core/util/CoreUtil';
import { StringUtil } from '../core/util/StringUtil';
import { UserPlace } from '../places';
import { VehicleFormView } from '../traff/common/VehicleFormView';
import { bindVehicle, tellBindingFailure } from './bindVehicle';

const savedText = '车辆信息保存成功';

/** Changes the user's own vehicle. */
export class SetupEditRegisterCarView extends VehicleFormView {
  constructor() {
    super('SetupEditRegisterCarView', true);
  }

  override getTitle() {
    return '车辆';
  }

  override init() {
    this.setBackText('我');
    super.init();
    // Restored input goes first: filling in the session's vehicle afterwards would overwrite what
    // the user had typed.
    if (!this.restoreInput()) this.showOwnVehicle();
    this.onBack(() => this.goTo(new UserPlace('SetupRealNameUserView')));
  }

  protected override content() {
    return html`<div class="accountForm">
      ${this.rows()} ${formNote('请务必准确填写本人车辆信息，每年只可更改一次')} ${mButton('保存', () => this.save())}
    </div>`;
  }

  private async save(): Promise<void> {
    closeKeyboard();
    AnalyticsUtil.trackEventChecked('我', '点击', '我-车辆-保存-(127)');
    if (!this.checkOnline()) return;
    const vehicle = this.typedVehicle();
    const isFit = this.passes(
      [!CoreUtil.isValidPlateNumber(vehicle.hphm, vehicle.hpzl), '请正确输入车牌号！', this.plate.textBox],
      [StringUtil.isEmpty(vehicle.clsbdh), '请输入车辆识别代码', this.identification],
    );
    if (!isFit) return;
    const saved = await send(() => bindVehicle(vehicle, MobileConstants_.cityName), {
      wait: '修改登记车辆中...',
      keep: (user) => MySession.setLoginUser(user),
      ifLeft: savedText,
      fail: tellBindingFailure,
    });
    if (!saved) return;
    // When goBack reports that it could not go back, the screen is opened by its place instead.
    // The alert follows the move, so a saved change is confirmed on either way out.
    if (!this.clientFactory.goBack()) this.goTo(new UserPlace('SetupRealNameUserView'));
    Dialogs.alertUntilRead('系统提示', savedText);
  }

  private showOwnVehicle(): void {
    const vehicle = MySession.loginUser?.currentVehicle;
    // Without a login or a current vehicle the form is left as it is.
    if (vehicle) this.fill(vehicle);
  }
}
