/*
 * Shows the account and the owner's form to a logged-in user, saves the form and unbinds the
 * mirror of the current vehicle. The form comes either from what was typed before the insurers'
 * list was opened or from loadOwnerForm, and the save button is set only once a form exists. The
 * way to the insurers' list carries the typed data in ownerFormParam, and loading a form picks up
 * a chosen insurer from insurerParam.
 */
import { html, nothing } from 'lit-html';
import { HljsRegisterData } from '../../../shared/model/HljsRegisterData';
import type { UUser } from '../../../shared/model/UUser';
import type { UUserVehicleInfo } from '../../../shared/model/UUserVehicleInfo';
import { AnalyticsUtil } from '../../core/AnalyticsUtil';
import { send } from '../../core/calls';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { cellList } from '../../core/ui/list/cellList';
import { Fetched } from '../../core/ui/view/Fetched';
import { PhoneView } from '../../core/ui/view/PhoneView';
import { accountCard } from '../../hljs/common/accountCard';
import { loadOwnerForm } from '../../hljs/common/loadOwnerForm';
import { OwnerForm } from '../../hljs/common/OwnerForm';
import { registerMvr } from '../../hljs/common/registerMvr';
import { unbindMirror } from '../../hljs/common/unbindMirror';
import { insurerParam, ownerFormParam } from '../../hljs/params';
import { HljsPlace, UserPlace } from '../../places';

const savedText = '保存成功';

/** The owner's data of a mirror that is in use, and the way to unbind it. */
export class SetupMvrhsjView extends PhoneView {
  private readonly user = MySession.loginUser;
  /** On the way back from the insurers' list. */
  private readonly typed = this.takeParam(ownerFormParam);
  /**
   * The field typed must stand above this one, because known reads it during construction. With
   * typed data the form is there at once and init doesn't load it.
   */
  private readonly form = new Fetched(
    () => this.loadForm(),
    () => this.draw(),
    { known: this.typed && new OwnerForm(this.typed.owner) },
  );

  override getTitle() {
    return 'Movra后视镜';
  }

  override init() {
    super.init();
    if (!this.user) this.goToAfterLoading(new UserPlace('SetupLoginView'));
    else if (this.form.value) this.offerToSave(this.form.value);
    else this.form.load();
  }

  override stop() {
    super.stop();
    // The choice belongs to this visit: left in place, it would replace the insurer of a form that
    // is loaded later.
    this.clientFactory.removeParams(insurerParam);
  }

  protected override content() {
    const { user } = this;
    if (!user) return nothing;
    const vehicle = user.currentVehicle;
    const cards = (form: OwnerForm) =>
      html`${form.ownerCard('以下信息供语音导航、事故报案、道路救援时使用,请认真填写:', () => this.openInsurers(form))}
      ${form.otherDriverCard('其他驾驶人信息(可选填,填写后可以在Movra后视镜上获得驾驶证扣分、清分提醒):')}`;
    return html`${accountCard(user)}${this.form.show(cards)}
      ${vehicle ? cellList([['解绑后视镜', () => this.unbind(user, vehicle)]]) : nothing}`;
  }

  private async loadForm() {
    const form = await loadOwnerForm();
    if (!form) return;
    // Chosen just now: the page was dropped meanwhile, and the form with it.
    const insurer = this.param(insurerParam);
    if (insurer) form.value.show({ insurerCode: insurer.code, insurerName: insurer.name });
    this.offerToSave(form.value);
    return form;
  }

  private offerToSave(form: OwnerForm): void {
    // The assertion holds because init gets here, directly or through loadForm, only after it has
    // found a user.
    this.setRightButtonText('保存', () => this.save(form, this.user!));
  }

  private openInsurers(form: OwnerForm): void {
    this.putParam(ownerFormParam, { owner: form.read() });
    this.goTo(new HljsPlace('SetupHljsInsuranceView'));
  }

  private async save(form: OwnerForm, { userId, phoneNo }: UUser): Promise<void> {
    AnalyticsUtil.trackEventChecked('我', '点击', '我-Movra后视镜-保存-(140)');
    if (!this.checkOnline()) return;
    const typed = form.read();
    // Fields after the spread win over the typed ones: an empty licence or archive number goes out
    // as null, not as an empty string.
    const data = new HljsRegisterData({
      ...typed,
      userId: String(userId),
      phone: phoneNo,
      // Not asked for here: they go back as they came.
      ownerLicenceNo: typed.ownerLicenceNo || null,
      ownerArchiveNo: typed.ownerArchiveNo || null,
      vin: null,
    });
    const saved = await send(() => registerMvr(data), { wait: true, ifLeft: savedText });
    // Without a result the screen stays open, so the input is still there for another try.
    if (saved) Dialogs.alert('系统提示', savedText, () => this.clientFactory.goBack());
  }

  private unbind({ userId }: UUser, { hphm, hpzl }: UUserVehicleInfo): void {
    AnalyticsUtil.trackEventChecked('Movra后视镜', '点击', '我-Movra后视镜-解除绑定');
    // The second event sits inside the callback, so a tap on the row alone doesn't count as a
    // confirmed unbinding.
    unbindMirror('解除绑定,后视镜会回到未激活状态，需要重新激活才能使用。', () => {
      AnalyticsUtil.trackEventChecked('Movra后视镜', '点击', '我-Movra后视镜-解除绑定-确定解绑');
      return MyRPC.hljs().HljsUnbundingNewV2(String(userId), hphm, hpzl);
    });
  }
}
