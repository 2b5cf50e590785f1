/*
 * Collects a plate, a vehicle type, a registration date and a captcha, checks the input and asks
 * for the toll account with it. All but the captcha is kept in a parameter before the request, and
 * `init` fills the form from there when it is opened again. A found account goes with its full
 * plate into a second parameter, and the app moves on to the view that shows it. A failure stays
 * on the form and is explained by `onFailure`.
 */
import { html } from 'lit-html';
import { MobileConstants_ } from '../../settings';
import { PlainHpzl } from '../../shared/_enum/Hpzl';
import { DateUtil } from '../../shared/util/DateUtil';
import { ask } from '../core/calls';
import { handleFailure, refusalCode } from '../core/MyAsyncCallback';
import { MyRPC } from '../core/MyRPC';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { editWidgetList } from '../core/ui/form/editWidgetList';
import { MDateBox } from '../core/ui/form/MDateBox';
import { MListBox } from '../core/ui/form/MListBox';
import { MTextBox } from '../core/ui/form/MTextBox';
import { enterKeyButton } from '../core/ui/form/mButton';
import { ValidateCodeBox } from '../core/ui/form/ValidateCodeBox';
import { icon } from '../core/ui/icons';
import { FormView } from '../core/ui/view/FormView';
import { present } from '../core/util/present';
import { StringUtil } from '../core/util/StringUtil';
import { EtcPlace } from '../places';
import { plateInProvince } from '../traff/common/PlateBox';
import { foundAccountParam, vehicleInputParam } from './params';

/**
 * The box holds a plate without the province, which `query` puts in front; the letter is what the
 * box starts with when no input is stored.
 */
const [province, cityLetter] = MobileConstants_.defaultPlatePrefix;

/** Asks for the toll account of any vehicle. */
export class SetupEtcAddVehView extends FormView {
  private readonly plate = new MTextBox(plateInProvince);
  private readonly plateType = new MListBox({
    title: '车辆类型',
    items: PlainHpzl.values.map(({ text, code }) => [text, code]),
  });
  private readonly registered = new MDateBox({ title: '车辆注册日期' });
  private readonly captcha = new ValidateCodeBox();

  override getTitle() {
    return 'ETC';
  }

  override init(): void {
    const [plate = cityLetter, plateType = null, registered = null] = this.param(vehicleInputParam) ?? [];
    this.plate.setText(plate);
    this.plateType.selectValue(plateType);
    this.registered.setValue(registered);
    super.init();
  }

  protected override content() {
    return html`${editWidgetList(this.plate, this.plateType, this.registered, this.captcha)}
      ${enterKeyButton(html`${icon.search}进行查询`, () => this.check())}`;
  }

  private check(): void {
    // The pattern below knows capitals only, so "b12345" is accepted as "B12345".
    const plate = this.plate.getText().toUpperCase();
    const registered = this.registered.getValue();
    const code = this.captcha.getText();
    // The first check that fails ends the chain and leads the user to its field, so there is one
    // message at a time.
    if (!/^[A-Z][0-9A-Z]{5}$/.test(plate)) this.askAgain(this.plate, '请输入正确的车牌号码');
    else if (!registered) Dialogs.alert('系统提示', '请选择车辆注册日期', () => this.registered.showPicker());
    else if (StringUtil.isEmpty(code)) this.askAgain(this.captcha.input, '请输入验证码');
    else if (code.length !== 4) this.askAgain(this.captcha.input, '请输入正确的验证码');
    else this.query(plate, registered, code);
  }

  private async query(plate: string, registered: Date, code: string): Promise<void> {
    const plateType = this.plateType.getSelectedValue();
    this.putParam(vehicleInputParam, [plate, plateType, registered]);
    const hphm = province + plate;
    const found = await ask(
      MyRPC.etc().queryEtcInfo(hphm, plateType, DateUtil.formatDate(registered), code).then(present),
      { wait: 'ETC查询中...', canBeTakenBack: true, fail: (failure) => this.onFailure(failure) },
    );
    if (!found) return;
    this.putParam(foundAccountParam, [hphm, found.value]);
    this.goTo(new EtcPlace('SetupEtcPayInfoView'));
  }

  private onFailure(failure: unknown): void {
    const code = refusalCode(failure);
    // A refusal with any code brings a new captcha before the message is shown; a failure without
    // a code leaves the old one in place.
    if (code) this.captcha.reload();
    if (code === 'M-02')
      Dialogs.alert('提示', '验证码输入错误，请重新输入![M-02]', () => this.captcha.input.setFocus());
    else if (code?.startsWith('B-ETE')) Dialogs.alert('提示', `车辆信息错误，请重新输入![${code}]`);
    else handleFailure(failure);
  }
}
