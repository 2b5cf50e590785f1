/*
 * Collects the owner's data for an order and registers the mirror with it. The form is either
 * restored from what was typed before or loaded by loadOwnerForm, and which cards appear depends
 * on what the account already holds. fileInput stores the unfinished form as a parameter, so that
 * the data outlasts a visit to the insurers. After a successful save that draft is dropped and the
 * view with the code opens.
 */
import { html, nothing } from 'lit-html';
import { PlainHpzl } from '../../shared/_enum/Hpzl';
import { HljsRegisterData } from '../../shared/model/HljsRegisterData';
import type { OrderDetail } from '../../shared/model/hljs/OrderDetail';
import type { UUser } from '../../shared/model/UUser';
import { quietly, send } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { formLink } from '../core/ui/form/formLink';
import { MListBox } from '../core/ui/form/MListBox';
import { mButton } from '../core/ui/form/mButton';
import { widgetListItem } from '../core/ui/form/widgetListItem';
import { icon } from '../core/ui/icons';
import { Fetched } from '../core/ui/view/Fetched';
import { StringUtil } from '../core/util/StringUtil';
import { HljsPlace } from '../places';
import { accountCard } from './common/accountCard';
import { loadOwnerForm } from './common/loadOwnerForm';
import { OwnerForm, ownerSection } from './common/OwnerForm';
import { registerMvr } from './common/registerMvr';
import { countTap, OrderStepView } from './OrderStepView';
import { activeOrderParam, licencePhotoParams, ownerFormParam } from './params';

/** The owner's data, which the mirror needs before it is activated. */
export class SetupHljsRegisterInfoView extends OrderStepView {
  protected readonly stepsDone = 2;
  private readonly user = MySession.loginUser;
  /**
   * The draft left by fileInput. The form, the plate type and the unfolded section all start from
   * it.
   */
  private readonly typed = this.param(ownerFormParam);
  private readonly form = new Fetched(loadOwnerForm, () => this.draw(), {
    known: this.typed && new OwnerForm(this.typed.owner),
  });
  private readonly plateType = new MListBox({
    title: '车辆类型',
    items: PlainHpzl.values.map(({ text, code }) => [text, code]),
  });
  private showsOtherDriver = this.typed?.showsOtherDriver ?? false;
  private order: OrderDetail | null = null;
  /**
   * Set after a successful save, to keep fileInput from storing the draft again.
   */
  private isSaved = false;

  override getTitle() {
    return '登记资料';
  }

  override init() {
    this.order = this.requiredOrder(activeOrderParam);
    // The list box is a field of its own outside the form, so its choice is restored separately.
    this.plateType.selectValue(this.typed?.plateType ?? null);
    super.init();
    // A restored form counts as here and is not loaded, which would replace what the user has
    // typed.
    if (this.order && this.checkLogin() && !this.form.isHere) this.form.load();
  }

  /**
   * Writes null when the form has not arrived yet or has been saved; the next view then finds no
   * draft and loads the data.
   */
  protected override fileInput() {
    const form = this.isSaved ? undefined : this.form.value;
    const { showsOtherDriver } = this;
    const plateType = this.plateType.getSelectedValue();
    this.putParam(ownerFormParam, form ? { owner: form.read(), plateType, showsOtherDriver } : null);
  }

  protected step() {
    const { user, order } = this;
    // Both the account and the order are needed to decide on the cards, so without either the page
    // stays empty.
    return user && order ? this.form.show((form) => this.cards(form, order, user)) : nothing;
  }

  private cards(form: OwnerForm, order: OrderDetail, user: UUser) {
    // When the order's plate is not the account's current one, the account card leaves out its
    // plate and a card for the order's vehicle is added.
    const asksForVehicle = isOtherVehicle(order, user);
    const toInsurers = () => this.goTo(new HljsPlace('SetupHljsInsuranceView'));
    return html`${accountCard(user, { withPlate: !asksForVehicle })}
      ${form.ownerCard('以下信息供语音导航、事故报案、道路救援时使用,请认真填写:', toInsurers)}
      ${asksForVehicle ? this.vehicleCard(form, order) : nothing}
      ${
        StringUtil.isEmpty(user.licenceNo)
          ? form.ownerLicenceCard('车主驾驶证(可选填,填写后可以在MovraAPP和后视镜上获得驾驶证扣分、清分提醒):')
          : nothing
      }
      ${this.otherDriver(form)} ${mButton('保存', () => this.save(form, order, user))}`;
  }

  /**
   * The plate is plain text taken from the order; the plate type and the vin can be entered.
   */
  private vehicleCard(form: OwnerForm, { orderText }: OrderDetail) {
    return ownerSection('车牌号码(填写后可以在Movra后视镜上获得车辆违法、年检提醒。请谨慎填写,保存后将不能随意修改):', [
      widgetListItem({ title: '车牌号码', element: html`<span class="value">${orderText}</span>` }),
      widgetListItem(this.plateType),
      widgetListItem(form.boxes.vin),
    ]);
  }

  private otherDriver(form: OwnerForm) {
    // The flag also goes into the draft, so the section is still unfolded when the user returns.
    const toggle = () => {
      this.showsOtherDriver = !this.showsOtherDriver;
      this.draw();
    };
    const caption = '其他驾驶人信息(可选填,填写后可以在Movra后视镜上获得驾驶证扣分、清分提醒):';
    const arrow = this.showsOtherDriver ? icon.chevronUp : icon.chevronDown;
    return html`${formLink(html`其他驾驶人信息${arrow}`, toggle, this.showsOtherDriver)}
      ${this.showsOtherDriver ? form.otherDriverCard(caption, { withContact: false }) : nothing}`;
  }

  private async save(form: OwnerForm, order: OrderDetail, user: UUser): Promise<void> {
    if (!this.checkOnline()) return;
    countTap('激活-登记资料-保存-(69)');
    const typed = form.read();
    // The typed fields are spread first so that the entries below replace them. A licence number
    // in the account wins over the typed one, while an empty vin goes out as null instead of an
    // empty string.
    const data = new HljsRegisterData({
      ...typed,
      orderInfo: order.orderRef,
      userId: String(user.userId),
      phone: user.phoneNo,
      // What is not asked for goes out as the account or the server has it.
      ownerLicenceNo: user.licenceNo || typed.ownerLicenceNo,
      ownerArchiveNo: user.archiveNo || typed.ownerArchiveNo,
      otherDriverName: typed.otherDriverName || null,
      otherDriverPhone: typed.otherDriverPhone || null,
      vin: typed.vin || null,
    });
    // Looks at what was typed, not at what is sent, and needs both numbers: a licence number
    // without an archive number does not count.
    const hasLicence = StringUtil.isNotEmpty(typed.ownerLicenceNo) && StringUtil.isNotEmpty(typed.ownerArchiveNo);
    const saved = await send(() => registerMvr(data), {
      wait: true,
      keep: () => {
        // Comes first, so that a later fileInput stores null instead of bringing back the draft
        // removed below.
        this.isSaved = true;
        // The server has added them to the account.
        if (hasLicence || isOtherVehicle(order, user)) {
          // Fetches the account in the background, without holding up the next view. An empty
          // answer leaves the session's user as it is.
          quietly(MyRPC.user().current(), (account) => account && MySession.setLoginUser(account));
        }
        // The two licence photos go together with the draft, so they do not turn up in the next
        // registration.
        this.clientFactory.removeParams(ownerFormParam, ...licencePhotoParams);
      },
    });
    if (saved) this.goTo(new HljsPlace('SetupActiveCodeView'));
  }
}

/**
 * True also for an account without a vehicle, since a plate never equals undefined. With plate A1
 * in the order and A1 in the account it is false, and no vehicle card appears.
 */
const isOtherVehicle = (order: OrderDetail, { currentVehicle }: UUser) => order.orderText !== currentVehicle?.hphm;
