/*
 * Changes the numbers of a licence that the account already has, within the limits for verified
 * users and for a second change. `save` checks these limits, returns early if nothing was altered,
 * and sends `change`. That registers the numbers, brings the session's user and the stored licence
 * data up to date, and, where it applies, marks the one change as used. Its result decides between
 * the success text with a return to the user's page and the refusal.
 */
import { html } from 'lit-html';
import { send } from '../../core/calls';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';
import { isRealNameVerified } from '../../core/session/isRealNameVerified';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { Toast } from '../../core/ui/dialog/Toast';
import { formNote } from '../../core/ui/form/formNote';
import type { MTextBox } from '../../core/ui/form/MTextBox';
import { widgetListItem } from '../../core/ui/form/widgetListItem';
import { UserPlace } from '../../places';
import { saveLicenceInfo } from '../../traff/common/carAndJszInfo';
import { maskedLicenceNo } from '../common/masked';
import { fixedField } from '../fixedField';
import { updateUser } from '../updateUser';
import { LicenceFormView, type Numbers, registerLicence } from './LicenceFormView';

const doneText = '修改驾驶证和档案编号成功！';
const refusedText = '修改档案编号失败！';

/** Corrects the archive number. The licence number can be changed once, and not at all after the police have verified it. */
export class SetupModifyDabmView extends LicenceFormView {
  /**
   * Decides three things: whether the licence number is a fixed field or a box, whether its form
   * is checked, and whether the change is marked afterwards.
   */
  private readonly isVerified = isRealNameVerified();

  override init() {
    this.setBackText('我');
    super.init();
  }

  protected override content() {
    const licence = this.isVerified ? fixedField('驾驶证号', maskedLicenceNo(this.stored.licenceNo)) : this.licence;
    return html`<div class="accountForm">
      <div class="card">${widgetListItem(licence)}${this.archiveRow()}</div>
      ${formNote(this.isVerified ? '实名用户仅允许修改档案编号' : '驾驶证录入之后只能修改一次，请谨慎填写')}
      ${this.saveButton()}
    </div>`;
  }

  /** The masked number makes room for the new one. */
  protected override onFocus(box: MTextBox): void {
    if (box.getText().includes('*')) box.setText('');
  }

  protected override async save(numbers: Numbers): Promise<void> {
    // A verified user can't edit the licence number, so its form isn't checked. The login check
    // has to pass before the session's user is read below.
    if (!this.checkOnline() || !this.areFit(numbers, !this.isVerified) || !this.checkLogin()) return;
    // By now an untouched mask has been turned back into the stored number, so it doesn't count as
    // another licence.
    const isOtherLicence = numbers.licenceNo !== this.stored.licenceNo;
    const hasChangedOnce = MySession.loginUser!.licenceChangeMark === '1';
    if (!this.passes([isOtherLicence && hasChangedOnce, '您已修改过一次驾驶证信息，无法再次修改。'])) return;
    if (!isOtherLicence && numbers.archiveNo === this.stored.archiveNo) return this.goTo(new UserPlace());

    const saved = await send((nextStep) => this.change(numbers, nextStep), {
      wait: '驾驶证、档案编号修改中...',
      ifLeft: (isDone) => (isDone ? doneText : refusedText),
    });
    if (!saved) return;
    // False is a refusal by the account; having no result at all has already ended the method
    // above.
    if (!saved.value) return Dialogs.alert('驾驶证收藏', refusedText);
    Toast.make(doneText, 3000).show();
    this.goTo(new UserPlace());
  }

  private async change(numbers: Numbers, nextStep: () => void): Promise<boolean> {
    // The mark is read before the calls and before `updateUser`, so the test below judges the
    // state from before this change.
    const { userId, licenceChangeMark } = MySession.loginUser!;
    const done = await registerLicence(numbers, nextStep);
    if (!done) return false;
    // Kept at once: the account has the numbers even if the last call fails.
    nextStep();
    updateUser(numbers);
    saveLicenceInfo(done.licence);
    // The last call is made for an unverified account marked '0'. Its new mark '1' is what makes
    // `save` turn down another licence number later.
    if (this.isVerified || licenceChangeMark !== '0') return true;
    await MyRPC.user().modifyUserJszStatus(String(userId));
    nextStep();
    updateUser({ licenceChangeMark: '1' });
    return true;
  }
}
