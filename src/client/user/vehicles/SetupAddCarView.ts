/*
 * Collects plate, type, registration date and identification code into one QuerySurveilRequest and
 * sends it twice: first to query the vehicle's violations, then to add the vehicle to the account.
 * init() fills the fields from the request and fillRequest() writes them back, so the same object
 * carries the entries over to the legal notice and back through addCarParam. save() runs its
 * checks before anything is sent; after both answers it fetches unread messages and only then
 * moves on to the list.
 */
import { html } from 'lit-html';
import { MobileConstants_ } from '../../../settings';
import { PlainHpzl } from '../../../shared/_enum/Hpzl';
import { QuerySurveilRequest } from '../../../shared/model/QuerySurveilRequest';
import { ReadStatus } from '../../../shared/model/UPushMessage';
import { DateUtil } from '../../../shared/util/DateUtil';
import { AnalyticsUtil } from '../../core/AnalyticsUtil';
import { ask, send } from '../../core/calls';
import { refusalCode } from '../../core/MyAsyncCallback';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { Toast } from '../../core/ui/dialog/Toast';
import { editWidgetList } from '../../core/ui/form/editWidgetList';
import { formNote } from '../../core/ui/form/formNote';
import { MDateBox } from '../../core/ui/form/MDateBox';
import { MListBox } from '../../core/ui/form/MListBox';
import { MTextBox } from '../../core/ui/form/MTextBox';
import { mButton } from '../../core/ui/form/mButton';
import { plainNumber } from '../../core/ui/form/plainNumber';
import { present } from '../../core/util/present';
import { StringUtil } from '../../core/util/StringUtil';
import { TraffPlace, UserPlace } from '../../places';
import { plateInProvince } from '../../traff/common/PlateBox';
import { TraffUtil } from '../../traff/common/TraffUtil';
import { surveilListParam } from '../../traff/params';
import { agreementLine } from '../agreementLine';
import { MemberView } from '../MemberView';
import { addCarParam } from '../params';

const { plateProvince, provinceName, cityName } = MobileConstants_;
/** The last character of their plates is Chinese, and isn't typed. */
const shortPlates = [PlainHpzl.挂车.code, PlainHpzl.教练汽车.code];
const doneText = '收藏成功！';

const count = (label: string) => AnalyticsUtil.trackEventChecked('我', 'onclick', `我_车辆列表_车辆收藏_${label}`);

/** One more vehicle for the user to follow. */
export class SetupAddCarView extends MemberView {
  private readonly request = this.param(addCarParam) ?? new QuerySurveilRequest();
  private readonly plate = new MTextBox(plateInProvince);
  /**
   * The items pair text with code, so the selected value is a code that shortPlates can be
   * searched for.
   */
  private readonly plateType = new MListBox({
    title: '车辆类型',
    items: PlainHpzl.values.map(({ text, code }) => [text, code]),
  });
  private readonly date = new MDateBox({ title: '车辆注册日期' });
  private readonly identification = new MTextBox({
    title: '车辆识别代码后六位',
    placeholder: '请输入后六位',
    maxLength: 6,
    keepsEnd: 6,
    format: plainNumber,
  });
  /**
   * Not part of the request, so a form that is built again starts agreed.
   */
  private isAgreed = true;

  override getTitle() {
    return '车辆收藏';
  }

  override init() {
    super.init();
    const { hphm, hpzl, ccdjrq, clsbdh } = this.request;
    // The box holds the plate without its province character, which plateNo() puts back: a request
    // with that character and A12345 shows A12345. Without a request the box starts with the
    // letter A.
    this.plate.setText(this.param(addCarParam) ? StringUtil.trimToEmpty(hphm).slice(1) : 'A');
    this.plateType.selectValue(hpzl);
    this.identification.setValue(clsbdh);
    if (ccdjrq) this.date.setValue(DateUtil.parseDate(ccdjrq));
    this.putParam(surveilListParam, null);
  }

  protected override content() {
    const picture = this.isAgreed ? 'traff/veh/editVeh/save' : 'user/carList/saveCarB';
    const label = html`<img src="images/${picture}.png" width="20" height="20" alt="" />保存`;
    return html`<div class="accountForm">
      ${editWidgetList(this.plate, this.plateType, this.date, this.identification)}
      ${agreementLine(
        '法律声明',
        this.isAgreed,
        () => this.toggleAgreement(),
        () => this.openLegalNotice(),
      )}
      ${mButton(label, () => this.save(), this.isAgreed ? 'ready' : 'notReady')}
      ${formNote(`支持${provinceName}在籍车辆在${cityName}内的违法缴款办理`)}
    </div>`;
  }

  private toggleAgreement(): void {
    count('不同意');
    this.isAgreed = !this.isAgreed;
    this.draw();
  }

  private openLegalNotice(): void {
    count('法律声明');
    // Keeps what is typed so far, unchecked, for the form that opens after the notice; enter is
    // false here and true on saving.
    this.fillRequest(false);
    this.putParam(addCarParam, this.request);
    this.goTo(new TraffPlace('SetupLawStateView'));
  }

  private async save(): Promise<void> {
    count('完成');
    // Stops at the first failing test, so the login is looked at only for a form that is complete.
    if (!this.isAgreed || !this.isFit() || !this.checkLogin()) return;
    const { request } = this;
    const added = await send(
      async (nextStep) => {
        this.fillRequest(true);
        request.collect = true;
        // A null means no violations, so no summary is stored but the vehicle is still added.
        // Other failures are thrown on and addUserVeh() isn't reached.
        const response = await MyRPC.traff().queryTraffsV2(request).catch(passCleanVehicle);
        nextStep();
        if (response) TraffUtil.saveTraffSummary(request, response);
        return present(await MyRPC.traff().addUserVeh(request));
      },
      {
        wait: '车辆收藏中...',
        keep: (user) => {
          MySession.setLoginUser(user);
          // Goes back to false once the vehicle is added, since the request object lives on in
          // this form.
          request.collect = false;
        },
        ifLeft: doneText,
      },
    );
    if (!added) return;
    // The toast and the change of screen wait for this; a null answer merges as an empty list.
    const fetched = await ask(MyRPC.user().getPushMessage(0, 0, ReadStatus.未读.code, -1), {
      keep: (messages) => MySession.loginUser?.mergePushMessages(messages ?? []),
    });
    if (!fetched) return;
    Toast.make(doneText, 2000).show();
    this.goTo(new UserPlace('SetupCollectionVehListView'));
  }

  /** Names the first mistake, and leads to it. */
  private isFit(): boolean {
    const { plate, date, identification } = this;
    // A letter and four more characters, as A1234, for the short plates; a letter and five, as
    // A12345, for the others. Small letters pass, since plateNo() raises them.
    const pattern = shortPlates.includes(this.plateType.getSelectedValue())
      ? /^[a-z][\da-z]{4}$/i
      : /^[a-z][\da-z]{5}$/i;
    const code = identification.getText();
    // Compared with the province in front, as the account stores its plates; without a login it's
    // undefined and no duplicate is found.
    const isCollected = MySession.loginUser?.vehicles?.some(({ hphm }) => hphm === this.plateNo());
    if (!pattern.test(plate.getText())) this.askAgain(plate, '请输入正确的车牌号码');
    else if (!date.getValue()) Dialogs.alert('系统提示', `请选择${date.title}`, () => date.showPicker());
    else if (StringUtil.isEmpty(code)) this.askAgain(identification, `请输入${identification.title}`);
    else if (code.length < 5) this.askAgain(identification, `请输入正确的${identification.title}`);
    else if (isCollected) this.askAgain(plate, '该车辆已收藏');
    else return true;
    return false;
  }

  /** What is blank in the form stays as the request has it. */
  private fillRequest(enter: boolean): void {
    const { request } = this;
    const code = this.identification.getText();
    const date = this.date.getValue();
    request.enter = enter;
    request.hpzl = this.plateType.getSelectedValue();
    if (StringUtil.isNotEmpty(this.plate.getText())) request.hphm = this.plateNo();
    if (StringUtil.isNotEmpty(code)) request.clsbdh = enter ? code : StringUtil.trimToEmpty(code);
    if (date) request.ccdjrq = DateUtil.formatDate(date);
  }

  private plateNo(): string {
    return plateProvince + StringUtil.trimToEmpty(this.plate.getText()).toUpperCase();
  }
}

/** The server refuses to list the violations of a vehicle that has none. */
function passCleanVehicle(failure: unknown): null {
  // The one refusal that save() may go on after; the rest is rethrown for send() to handle.
  if (refusalCode(failure) === 'L-TT01') return null;
  throw failure;
}
