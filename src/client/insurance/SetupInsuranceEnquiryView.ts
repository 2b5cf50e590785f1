/*
 * Collects a plate, an owner's name and a sex, and sends them as a chat message to the manager
 * held in currentManagerParam. The form starts from what was typed before a detour to the province
 * screen or, failing that, from the user's current vehicle. submit checks the manager, login,
 * network and fields in that order, then locates the phone and sends through ManagerChat. Both
 * success and failure lead back to the previous screen.
 */
import './SetupInsuranceEnquiryView.css';
import { html } from 'lit-html';
import { ChatType } from '../../shared/_enum/ChatType';
import { UserSex } from '../../shared/_enum/UserSex';
import { InsureChat } from '../../shared/model/insurance/InsureChat';
import { send } from '../core/calls';
import { MySession } from '../core/MySession';
import { param } from '../core/params';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { MTextBox } from '../core/ui/form/MTextBox';
import { mButton } from '../core/ui/form/mButton';
import { widgetListItem } from '../core/ui/form/widgetListItem';
import { StringUtil } from '../core/util/StringUtil';
import { PlateBox } from '../traff/common/PlateBox';
import { icon } from './icons';
import { ManagerChat } from './ManagerChat';
import { MyInsuranceUserView } from './MyInsuranceUserView';
import { currentManagerParam, fromNearbyParam } from './params';
import { findPlace } from './position';

/** What was typed waits while the plate's prefix is chosen on another screen. */
const typedParam = param<{ number: string; prefix?: string; name: string; sex: string }>(
  'typedEnquiry',
  'SetupInsuranceEnquiryView',
);

/** Asks the manager of the open chat for a quote. The request, sent or not, stands in that chat afterwards. */
export class SetupInsuranceEnquiryView extends MyInsuranceUserView {
  private readonly plate = new PlateBox();
  private readonly name = new MTextBox({ title: '姓名', maxLength: 11 });
  /**
   * A code rather than the enum member, so it can go into the parameter and the request as it is.
   * submit accepts it unchanged, so the sex is optional.
   */
  private sex = UserSex.未知.code;

  override getTitle() {
    return '车险询价';
  }

  protected override initForUser(): void {
    if (!this.requiredParam(currentManagerParam)) return;
    this.putParam(fromNearbyParam, true);
    const typed = this.param(typedParam);
    const ownPlate = MySession.loginUser?.currentVehicle?.hphm;
    if (typed) {
      // An entry without a prefix takes the one the plate box has at present; an entry with one
      // restores it.
      const { prefix = this.plate.province.getPrefix() } = typed;
      this.plate.setPlate(prefix + typed.number);
      this.name.setText(typed.name);
      this.sex = typed.sex;
    } else if (StringUtil.isNotEmpty(ownPlate)) this.plate.setPlate(ownPlate!);
  }

  protected override fileInput(): void {
    const { textBox, province } = this.plate;
    const typed = {
      number: textBox.getText(),
      prefix: province.getPrefix(),
      name: this.name.getText(),
      sex: this.sex,
    };
    // The entry is kept for the trip to the province screen alone; leaving any other way clears
    // it, so the next enquiry starts afresh.
    this.putParam(typedParam, this.comesBack('SetupProvinceDetailView') ? typed : null);
  }

  protected override userContent() {
    const sexes = html`<div class="insuranceEnquiry_sexes" role="radiogroup" aria-label="性别">
      ${this.sexOption('男', UserSex.男性.code)}${this.sexOption('女', UserSex.女性.code)}
    </div>`;
    return html`<div class="card insuranceEnquiry">${widgetListItem(this.plate)}${widgetListItem(this.name, sexes)}</div>
      ${mButton('提交', () => this.submit())}`;
  }

  private sexOption(text: string, code: string) {
    const choose = () => {
      this.sex = code;
      this.draw();
    };
    return html`<button role="radio" aria-checked=${this.sex === code} @click=${choose}>${text}${icon.check}</button>`;
  }

  private async submit(): Promise<void> {
    const manager = this.param(currentManagerParam);
    if (!manager || !this.checkLogin() || !this.checkOnline()) return;
    const carOwner = this.name.getText();
    // The prefix isn't counted: the box alone must hold five characters after trimming, so '1234'
    // stops here.
    if (this.plate.textBox.getText().trim().length !== 5) return Dialogs.alert('系统提示', '请输入正确的车牌号码');
    if (StringUtil.isEmpty(carOwner)) return Dialogs.alert('系统提示', '请输入姓名', () => this.name.setFocus());

    const request = new InsureChat({
      chattype: ChatType.车险询价.code,
      fromUid: this.userId,
      carNo: this.plate.getPlate(),
      carOwner,
      carOwnersex: this.sex,
    });
    const sent = await send(
      async (nextStep) => {
        // Without a position the last address of this run will do.
        const place = await findPlace().catch(() => null);
        // Reached whether or not a position was found, since the catch turns a failed search into
        // null.
        nextStep();
        if (place) MySession.insuranceAddress = place.address;
        await ManagerChat.between(this.userId, manager.id ?? -1).send(request);
      },
      { wait: '正在提交询价信息', fail: () => this.clientFactory.goBack() },
    );
    // The fail handler already goes back, so this covers success alone; otherwise two screens
    // would be left at once.
    if (sent) this.clientFactory.goBack();
  }
}
