/*
 * Lets the user fill in and save the owner's data for one mirror. The serial number comes in
 * through a param; query asks the server for an existing registration, and registrationOf makes a
 * form from the reply and the user's own data. The way to the insurers' list puts serial number,
 * id and typed data into params, and the screen then starts from these instead of asking again.
 * Saving checks the form, sends it and stores the serial number for the user unless the result is
 * a refusal.
 */
import { html, nothing } from 'lit-html';
import { MobileConstants_ } from '../../../settings';
import type { RuwMsg } from '../../../shared/model/RuwMsg';
import type { UUser } from '../../../shared/model/UUser';
import { removeStoredSerial, saveStoredSerial } from '../../../store/RuwImeiInfo';
import { ask, send } from '../../core/calls';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { MessageDialog } from '../../core/ui/dialog/MessageDialog';
import type { MTextBox } from '../../core/ui/form/MTextBox';
import { mButton } from '../../core/ui/form/mButton';
import { Fetched } from '../../core/ui/view/Fetched';
import { PhoneView } from '../../core/ui/view/PhoneView';
import { StringUtil } from '../../core/util/StringUtil';
import { accountCard } from '../../hljs/common/accountCard';
import { type OwnerData, OwnerForm } from '../../hljs/common/OwnerForm';
import { UserPlace } from '../../places';
import { type MirrorRegistration, mirrorRegistrationParam, mirrorSerialParam } from '../params';
import { tellRefusalOr } from '../tellRefusalOr';
import { mismatchOf, noVehicleText, tellLoadFailure } from './registration';

/**
 * Params carry plain data between screens; here the live form takes the place of owner, and its
 * read() turns it back.
 */
type Registration = Omit<MirrorRegistration, 'owner'> & { readonly form: OwnerForm };

/**
 * isWrong is true for a mistake; box, if given, gets the focus after the alert.
 */
type Check = readonly [isWrong: boolean, text: string, box?: MTextBox];

const savedText = '登记资料成功！';
const failedText = '登记资料失败！';
/**
 * Results that mean failure, null among them. A result that isn't a key counts as success, so a
 * further refusal code has to be added here.
 */
const refusals = new Map<number | null, string>([
  [null, failedText],
  [-200, '登记失败：手机、车牌已被其他Movra用户绑定'],
  [-201, '登记失败：手机已被其他Movra用户绑定'],
  [-202, '登记失败：车牌已被其他Movra用户绑定'],
]);

/** The owner's data for the mirror with a serial number. */
export class SetupRuwRecordDetailView extends PhoneView {
  private readonly user = MySession.loginUser;
  private readonly serialNo = this.requiredParam(mirrorSerialParam, () => this.toSerial());
  /** On the way back from the insurers' list. */
  private readonly begun = this.param(mirrorRegistrationParam);
  /**
   * Reads begun during construction, so it must stand below it. The assertions hold because init
   * loads only with a user and a serial number.
   */
  private readonly registration = new Fetched(
    () => this.query(this.serialNo!, this.user!),
    () => this.draw(),
    { known: this.begun && { ...this.begun, form: formOf(this.begun.owner) } },
  );

  override getTitle() {
    return '登记个人资料';
  }

  override init() {
    // The fields have read both params already. Taking them before the login check removes them
    // even when init stops early, so a later visit can't start from old data.
    for (const param of [mirrorSerialParam, mirrorRegistrationParam]) this.takeParam<unknown>(param);
    super.init();
    const { user, serialNo } = this;
    if (!this.checkLogin() || !user) return;
    this.takeBack(() => this.leave(user));
    // A restored form isn't loaded: the reply would replace what the user has typed.
    if (serialNo !== null && !this.begun) this.registration.load();
  }

  protected override content() {
    const { user } = this;
    if (!user) return nothing;
    return html`${accountCard(user, { withLicence: false })}
      ${this.registration.show((registration) => this.cards(registration, user))}`;
  }

  private cards(registration: Registration, user: UUser) {
    const { form } = registration;
    return html`${form.ownerCard('以下信息供车险报案时使用，请认真填写：', () => this.openInsurers(registration), '')}
      ${form.ownerLicenceCard('车主信息（填写后可以在Movra上获得驾驶证扣分、清分提醒）：')}
      ${form.otherDriverCard('其它驾驶人信息（可选填，填写后可以在Movra上获得驾驶证扣分、清分提醒）：')}
      ${mButton('保存', () => this.save(registration, user))}`;
  }

  private openInsurers({ serialNo, registrationId, form }: Registration): void {
    this.putParam(mirrorSerialParam, serialNo);
    this.putParam(mirrorRegistrationParam, { serialNo, registrationId, owner: form.read() });
    this.goTo(new UserPlace('InsuranceSelectComponentView'));
  }

  private leave(user: UUser): void {
    const registration = this.registration.value;
    // A restored form leads to the question even if isEdited is false, because it was built anew
    // from data that may have been edited before the insurers' list.
    if (!registration || (!this.begun && !registration.form.isEdited)) {
      this.toSerial();
      return;
    }
    MessageDialog.show('提示', '是否保存已修改的资料？')
      .setButtons(true, true)
      .setOkHandler(() => this.after(300, () => this.save(registration, user)))
      .setCancelHandler(() => this.toSerial());
  }

  private async save({ form, serialNo, registrationId }: Registration, user: UUser): Promise<void> {
    if (!validate(form)) return;
    // validate looks only at the boxes, so the vehicle, which supplies three values of the
    // request, is checked here.
    const vehicle = user.currentVehicle;
    if (!vehicle) return Dialogs.alert('提示', noVehicleText);
    const data = form.read();
    const registerRuw = () =>
      MyRPC.ruwrg().registerRuw(
        registrationId,
        user.userId,
        user.phoneNo,
        serialNo,
        data.ownerLicenceNo,
        data.ownerArchiveNo,
        data.ownerName,
        vehicle.hphm,
        vehicle.clsbdh,
        vehicle.hpzl,
        data.otherDriverName,
        data.otherDriverPhone,
        data.otherDriverLicenceNo,
        data.otherDriverArchiveNo,
        data.insurerCode,
      );
    const answer = await send(registerRuw, {
      wait: '请稍后',
      // Stores the serial number only for a result outside the map: -201 is a key and stores
      // nothing, 0 is none and stores it.
      keep: (result) => refusals.has(result) || saveStoredSerial(user.userId, serialNo),
      fail: tellRefusalOr(failedText),
      ifLeft: (result) => refusals.get(result) ?? savedText,
    });
    // The result is wrapped, so a call without an answer ends here, while an answer of null goes
    // on and is told as failedText.
    if (!answer) return;
    const refusal = refusals.get(answer.value);
    if (refusal) Dialogs.alert('提示', refusal);
    else this.leadOnWith(savedText, new UserPlace('SetupRealNameUserView'));
  }

  private async query(serialNo: string, user: UUser) {
    const found = await ask(MyRPC.ruwrg().loadRuwMsgByImei(serialNo), {
      wait: '请稍候',
      keep(known) {
        // A different plate type is enough to forget the serial number, although mismatchOf
        // doesn't compare it. Without a current vehicle hpzl is undefined and counts as different,
        // too.
        if (known && (mismatchOf(known, user) || known.plateType !== user.currentVehicle?.hpzl)) {
          removeStoredSerial(user.userId);
        }
      },
      fail: tellLoadFailure,
    });
    if (!found) return;
    const mismatch = found.value && mismatchOf(found.value, user);
    if (mismatch) this.leadOnToSerial(mismatch);
    // After a mismatch the found data and its id stay out: the form starts from the user's own
    // numbers, with null as registrationId.
    return { value: registrationOf(serialNo, mismatch ? null : found.value, user) };
  }

  private leadOnToSerial(mismatch: string): void {
    const advice = `已自动解除绑定，请修改信息以完成匹配。您可以自行修改${MobileConstants_.appName}的信息，或拨打Movra客服电话修改信息。`;
    this.leadOnWith(mismatch + advice, new UserPlace('SetupRuwRecordView'));
  }

  /** The next screen would close the message, so it waits for it, however it is closed. */
  private leadOnWith(message: string, place: InstanceType<typeof UserPlace>): void {
    MessageDialog.show('提示', message).setButtons(true, false).setPlaceAfterHide(place);
  }

  private toSerial(): void {
    this.clientFactory.goBackTo(new UserPlace('SetupRuwRecordView'));
  }
}

function registrationOf(serialNo: string, known: RuwMsg | null, user: UUser): Registration {
  // The user's numbers fill in for missing and for empty ones, as || passes over both. Spreading
  // null adds nothing, so an unknown mirror gets just these two.
  const form = formOf({
    ...known,
    ownerLicenceNo: known?.licenceNo || user.licenceNo,
    ownerArchiveNo: known?.archiveNo || user.archiveNo,
  });
  return { serialNo, registrationId: known?.registrationId ?? null, form };
}

function formOf(owner: OwnerData): OwnerForm {
  const form = new OwnerForm(owner);
  form.boxes.otherDriverLicenceNo.setPlaceholder('获得驾驶证扣分提醒');
  return form;
}

/** False after an alert of the first mistake. */
function validate({ boxes }: OwnerForm): boolean {
  const phone = boxes.otherDriverPhone.getText();
  const hasPhone = StringUtil.isNotEmpty(phone);
  // Only the first mistake is told, so this is the order of the alerts. The phone number is
  // optional: when it is empty, both of its checks pass.
  const checks: Check[] = [
    [StringUtil.isEmpty(boxes.ownerName.getText()), '必须填写姓名才能保存'],
    [hasPhone && !StringUtil.isPhoneNumber(phone), '手机号码不符合规则', boxes.otherDriverPhone],
    [hasPhone && phone.length !== 11, '请输入正确的手机号码', boxes.otherDriverPhone],
    ...pairChecks(boxes.ownerLicenceNo, boxes.ownerArchiveNo),
    ...pairChecks(boxes.otherDriverLicenceNo, boxes.otherDriverArchiveNo),
  ];
  // When nothing fails, the empty array leaves isWrong undefined and the result is true. The check
  // of the name has no box, so its alert moves no focus.
  const [isWrong, text = '', box] = checks.find(([fails]) => fails) ?? [];
  if (isWrong) Dialogs.alert('提示', text, () => box?.setFocus());
  return !isWrong;
}

/** A licence and its archive number come together or not at all. */
function pairChecks(licenceBox: MTextBox, archiveBox: MTextBox): Check[] {
  const [licence, archive] = [licenceBox.getText(), archiveBox.getText()];
  const hasLicence = StringUtil.isNotEmpty(licence);
  // Two empty boxes pass all three. An archive number alone fails the first, a licence of 19
  // characters the second, and one of 18 with an archive number of 11 the third.
  return [
    [!hasLicence && StringUtil.isNotEmpty(archive), '请输入驾驶证号码', licenceBox],
    [licence.length > 18, '驾驶证最大长度为18位！', licenceBox],
    [hasLicence && (StringUtil.isEmpty(archive) || archive.length !== 12), '请输入正确的档案编号', archiveBox],
  ];
}
