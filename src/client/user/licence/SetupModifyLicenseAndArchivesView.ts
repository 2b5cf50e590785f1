/*
 * Sends both numbers of the form to `registerLicence` and tells the result in a dialog. An
 * accepted pair is put into the session's user by `keep`, and closing the dialog then leads back;
 * after a refusal the form stays open.
 */
import { html } from 'lit-html';
import { send } from '../../core/calls';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { widgetListItem } from '../../core/ui/form/widgetListItem';
import { licenceNote } from '../licenceNote';
import { updateUser } from '../updateUser';
import { LicenceFormView, type Numbers, registerLicence } from './LicenceFormView';

/** Registers the account's licence, or another one in its place. */
export class SetupModifyLicenseAndArchivesView extends LicenceFormView {
  protected override content() {
    return html`<div class="accountForm">
      <div class="card">${widgetListItem(this.licence)}${this.archiveRow()}</div>
      ${licenceNote()} ${this.saveButton()}
    </div>`;
  }

  protected override async save(numbers: Numbers): Promise<void> {
    if (!this.areFit(numbers) || !this.checkLogin()) return;
    // `stored` keeps the state from before the form was opened, so a first licence is reported as
    // registered and a later one as changed.
    const doneText = `${this.stored.licenceNo ? '修改' : '登记'}驾驶证和档案编号成功！`;
    const refusedText = '修改驾驶证和档案编号失败！';
    const saved = await send((nextStep) => registerLicence(numbers, nextStep), {
      wait: true,
      // Null means refused, and then the session's user keeps the old numbers.
      keep: (done) => done && updateUser(numbers),
      ifLeft: (done) => (done ? doneText : refusedText),
    });
    if (saved?.value) Dialogs.alert('驾驶证收藏', doneText, () => this.backPanel.goBack());
    else if (saved) Dialogs.alert('驾驶证收藏', refusedText);
  }
}
