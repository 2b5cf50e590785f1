/*
 * Finds the mirror registered for the user's phone and current plate and offers it as a row, or
 * else takes a typed serial number and checks it. loadRegistration runs when the screen loads and
 * brings the stored serial number in line with the server's reply; what is stored then decides
 * what content draws. Both ways end in openForm, which hands the serial number to the next screen
 * through a param.
 */
import './SetupRuwRecordView.css';
import { html, nothing } from 'lit-html';
import type { UUser } from '../../../shared/model/UUser';
import { isFirstMatch, loadStoredSerial, removeStoredSerial, saveStoredSerial } from '../../../store/RuwImeiInfo';
import { ask } from '../../core/calls';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { Toast } from '../../core/ui/dialog/Toast';
import { MNumberTextBox } from '../../core/ui/form/MNumberTextBox';
import { mButton } from '../../core/ui/form/mButton';
import { mSelectBox } from '../../core/ui/form/mSelectBox';
import { plainNumber } from '../../core/ui/form/plainNumber';
import { widgetListItem } from '../../core/ui/form/widgetListItem';
import { PhoneView } from '../../core/ui/view/PhoneView';
import { present } from '../../core/util/present';
import { StringUtil } from '../../core/util/StringUtil';
import { UserPlace } from '../../places';
import { mirrorRegistrationParam, mirrorSerialParam } from '../params';
import { tellRefusalOr } from '../tellRefusalOr';
import { mismatchOf, noVehicleText, tellLoadFailure } from './registration';

const wait = '请稍后！';

/** Finds the serial number of the user's mirror, or asks for it. */
export class SetupRuwRecordView extends PhoneView {
  private readonly user = MySession.loginUser;
  private readonly serialBox = new MNumberTextBox({ title: '序列号', maxLength: 16, format: plainNumber });
  /**
   * Null until loadRegistration has read the store, so the box is what the screen shows first.
   */
  private storedSerial: string | null = null;

  override getTitle() {
    return 'Movra';
  }

  override init() {
    super.init();
    // Back leads to a fixed screen, because the detail screen also returns here and history alone
    // could lead to it again.
    this.takeBack(() => this.clientFactory.goBackTo(new UserPlace('SetupRealNameUserView')));
  }

  override onLoad() {
    super.onLoad();
    if (this.user) this.loadRegistration(this.user);
    else this.goToAfterLoading(new UserPlace('SetupLoginView'));
  }

  protected override content() {
    const { user, storedSerial } = this;
    if (!user) return nothing;
    if (storedSerial) {
      const row = mSelectBox('序列号', storedSerial, () => this.openForm(storedSerial));
      return html`<div class="card">${widgetListItem(row)}</div>`;
    }
    return html`<div class="card">${widgetListItem(this.serialBox)}</div>
      <figure class="ruwRecord_hint">
        <figcaption>找不到序列号？</figcaption>
        <img src="images/sample/mirror-serial.svg" width="319" height="215" alt="" />
      </figure>
      ${mButton('下一步', () => this.checkSerial(user))}`;
  }

  private async checkSerial(user: UUser): Promise<void> {
    const serial = this.serialBox.getText();
    if (StringUtil.isEmpty(serial)) return Dialogs.alert('提示', '请输入Movra序列号');
    // The reply goes through present first, as the fields below are read without a check for null.
    const answer = await ask(MyRPC.ruwrg().checkRuwMsgByImei(serial).then(present), {
      wait,
      canBeTakenBack: true,
      fail: tellRefusalOr('检查序列号异常！'),
    });
    if (!answer) return;
    const mirror = answer.value;
    if (StringUtil.isEmpty(mirror.serialNo)) return Dialogs.alert('提示', '序列号错误');
    // A mirror without a registration has no phone or plate to compare, so this comes before the
    // vehicle is needed. The next screen asks for the vehicle on saving.
    if (mirror.registrationId === null) return this.openForm(serial);
    if (!user.currentVehicle) return Dialogs.alert('提示', noVehicleText);
    const mismatch = mismatchOf(mirror, user);
    if (!mismatch) return this.openForm(serial);
    Dialogs.alert('提示', `${mismatch}请修改信息以完成匹配。您可以自行修改Movra的信息，或拨打Movra客服电话修改信息。`);
  }

  private openForm(serial: string): void {
    this.putParam(mirrorSerialParam, serial);
    // Nothing of another mirror's form may stay, least of all its id.
    this.putParam(mirrorRegistrationParam, null);
    this.goTo(new UserPlace('SetupRuwRecordDetailView'));
  }

  private async loadRegistration({ userId, phoneNo, currentVehicle }: UUser): Promise<void> {
    // Without a vehicle there is no plate to search by, so nothing is asked and the box stays.
    if (!this.checkOnline() || !currentVehicle) return;
    const found = await ask(MyRPC.ruwrg().loadRuwMsg(userId, phoneNo, currentVehicle.hphm), {
      wait,
      // The store follows the server: a reply without a serial number also removes one kept from
      // earlier.
      keep: (mirror) =>
        mirror && StringUtil.isNotEmpty(mirror.serialNo)
          ? saveStoredSerial(userId, mirror.serialNo)
          : removeStoredSerial(userId),
      fail: tellLoadFailure,
    });
    if (!found) return;
    // Reads back what keep has just stored or removed, so it must come after the call. Without an
    // answer the line above returns and storedSerial stays null.
    this.storedSerial = loadStoredSerial(userId);
    if (this.storedSerial && isFirstMatch(userId)) Toast.make('已自动匹配到Movra', 3000).show();
    this.draw();
  }
}
