/*
 * Takes the outlet number from the buyer and reports the installation of one order. Saving first
 * looks the outlet up and shows its name and street for confirmation; submit sends the report
 * after the buyer agrees. Meanwhile resolveCar fills in the brand and model codes in the
 * background, and the report carries whatever they hold by then.
 */
import { html } from 'lit-html';
import type { OrderDetail } from '../../shared/model/hljs/OrderDetail';
import { ask, send } from '../core/calls';
import { refusalCode } from '../core/MyAsyncCallback';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { MapApi } from '../core/map/MapApi';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { Toast } from '../core/ui/dialog/Toast';
import { formLink } from '../core/ui/form/formLink';
import { MTextBox } from '../core/ui/form/MTextBox';
import { mButton } from '../core/ui/form/mButton';
import { widgetListItem } from '../core/ui/form/widgetListItem';
import { icon } from '../core/ui/icons';
import { present } from '../core/util/present';
import { StringUtil } from '../core/util/StringUtil';
import { HljsPlace } from '../places';
import { countTap, OrderStepView } from './OrderStepView';
import { installOrderParam } from './params';

/** The code of a brand or a model that no list has. */
const other = '-1';
const submittedText = '提交成功';

/** The buyer reports the installation with the number that the shop has given. */
export class OrderDetailAZView extends OrderStepView {
  protected readonly stepsDone = 1;
  /**
   * The text box is the one place where the number lives: the lookup and the report both read it
   * from here.
   */
  private readonly outletCode = new MTextBox({ title: '安装网点编码', placeholder: '向安装网点索取' });
  private order: OrderDetail | null = null;
  private brandCode: string | null = null;
  private modelCode: string | null = null;

  override getTitle() {
    return '安装';
  }

  override init() {
    this.setBackText('订单');
    super.init();
    this.takeBack(() => this.toOrders());
    // Without an order, requiredOrder gets the way back to the list as its fallback, and nothing
    // below may run.
    this.order = this.requiredOrder(installOrderParam);
    if (!this.order) return;
    this.outletCode.setText(this.order.outletCode);
    // Not awaited, so the form can be used while the lists are still loading.
    this.resolveCar(this.order);
  }

  protected step() {
    return html`<p class="OrderStep_text">在安装点免费安装后，输入网点编号，确认安装完成：</p>
      <div class="card" style="--label: 116px">${widgetListItem(this.outletCode)}</div>
      ${formLink(html`${icon.helpCircle}查找附近的安装点`, () => this.goTo(new HljsPlace('SetupMountPointView')))}
      ${mButton('保存', () => this.lookUpOutlet())}`;
  }

  /**
   * Checks the number with the server before anything is reported. A refusal with the code L-CO9
   * and an answer with the result -1 both ask for another number; any other failure asks to try
   * again.
   */
  private async lookUpOutlet(): Promise<void> {
    countTap('安装-保存');
    if (!this.canSend()) return;
    const found = await ask(findOutlet(this.outletCode.getText().trim()), {
      wait: '请稍等',
      canBeTakenBack: true,
      fail: (failure) =>
        Dialogs.alert('系统提示', refusalCode(failure) === 'L-CO9' ? '请输入正确的网点编号' : '提交失败,请重试!'),
    });
    // Without an answer there is no outlet to confirm.
    if (!found) return;
    const { result, name, street } = found.value;
    if (result === -1) return Dialogs.alert('提示', '网点编号错误，请重新输入。');
    // The installation can be reported also when nobody knows the street.
    const question = `您选择了${name ?? ''}${street && `\n地址：${street}`}`;
    Dialogs.confirm('提示', question, () => this.submit(), { ok: '确定并返回', cancel: '重新输入' });
  }

  private async submit(): Promise<void> {
    // Checked again, since the login or the connection may have been lost while the question was
    // open.
    if (!this.order || !this.canSend()) return;
    // Both codes are null if the lists have not answered or the order has none; the report goes
    // out all the same.
    const { order, brandCode, modelCode } = this;
    const code = this.outletCode.getText().trim();
    const sent = await send(
      () => MyRPC.hljs().sumitAzdInfo(MySession.getUserId(), order.orderRef, brandCode, modelCode, code),
      { wait: '请稍等，提交中', ifLeft: submittedText },
    );
    if (!sent) return;
    // A notice, since the list opens with a dialog of its own.
    Toast.make(submittedText, 2000).show();
    this.toOrders();
  }

  /**
   * Tests login, then connection, then the number, and stops at the first that fails, so the user
   * gets one message at a time.
   */
  private canSend(): boolean {
    if (!this.checkLogin() || !this.checkOnline('网络不给力', 2000)) return false;
    const isEmpty = StringUtil.isEmpty(this.outletCode.getText());
    if (isEmpty) Dialogs.alert('提示', '安装点编码不能为空');
    return !isEmpty;
  }

  /**
   * The brand comes first because the model depends on it: without a brand the model stays null,
   * and brand -1 makes the model -1 without asking for the second list.
   */
  private async resolveCar({ carBrandCode, carModelCode }: OrderDetail): Promise<void> {
    this.brandCode = await this.resolve(carBrandCode, 1);
    if (this.brandCode) this.modelCode = this.brandCode === other ? other : await this.resolve(carModelCode, 2);
  }

  /** The order's code is sent once the server has answered with its list: 1 of brands, 2 of models. */
  private async resolve(code: string | null, list: 1 | 2): Promise<string | null> {
    // The code -1 stands in no list, so it passes without a request.
    if (code === other) return code;
    if (StringUtil.isEmpty(code) || !this.checkOnline('网络不给力', 2000)) return null;
    return (await ask(MyRPC.compt().loadCarBrandOrTypeList(list)))?.value ? code : null;
  }
}

/**
 * Joins the outlet with the street at its coordinates. For the result -1 the geocoder is not
 * asked. Without an address the street is an empty string, and the question then leaves out its
 * second line.
 */
async function findOutlet(code: string) {
  const outlet = present(await MyRPC.hljs().loadAzdInfo(code));
  const point = { lng: Number(outlet.longitude), lat: Number(outlet.latitude) };
  const address = outlet.result === -1 ? null : (await MapApi.geocoderGetLocation(point))?.addressComponents;
  return { result: outlet.result, name: outlet.name, street: address ? address.district + address.street : '' };
}
