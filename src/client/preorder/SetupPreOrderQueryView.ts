/*
 * Collects name, phone and plate, has the server judge phone and plate, and passes the booking on
 * in `preorderParam`. `check` tests the input and calls `judge`, which leads to the payment, or
 * through `onFailure` to a message. A buyer who has booked already gets to the confirmation
 * instead, with the due time from the answer stored earlier. What was typed travels in three
 * parameters that `init` reads and `fileInput` writes.
 */
import './preOrder.css';
import { html } from 'lit-html';
import { PreordersQueryResponse } from '../../shared/model/preorders/PreordersQueryResponse';
import { preordersStore } from '../../store/preordersStore';
import { ask } from '../core/calls';
import { getFailureText, handleFailure, refusalCode } from '../core/MyAsyncCallback';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { MessageDialog } from '../core/ui/dialog/MessageDialog';
import { MNumberTextBox } from '../core/ui/form/MNumberTextBox';
import { MTextBox } from '../core/ui/form/MTextBox';
import { mButton } from '../core/ui/form/mButton';
import { phoneNumber } from '../core/ui/form/plainNumber';
import { widgetListItem } from '../core/ui/form/widgetListItem';
import { PhoneView } from '../core/ui/view/PhoneView';
import { present } from '../core/util/present';
import { StringUtil } from '../core/util/StringUtil';
import { newsDetailParam } from '../home/params';
import { PreOrderPlace, XcjlPlace } from '../places';
import { PlateBox } from '../traff/common/PlateBox';
import { preorderParam, typedNameParam, typedPhoneParam, typedPlateParam } from './params';

/**
 * The fields that the user types; they take precedence over the same fields of the server's
 * answer.
 */
type Buyer = Pick<PreordersQueryResponse, 'name' | 'phone' | 'hphm'>;

/**
 * This refusal still leads on to the confirmation, while those in `refusals` end with their
 * message.
 */
const bookedAlready = 'L-C01';
const refusals = ['L-C04', 'L-C05'];

const tell = (text: string | null) => MessageDialog.show('', text).setButtons(true, false).setOkDelay(200);

/** Asks who books a mirror, and for which vehicle. */
export class SetupPreOrderQueryView extends PhoneView {
  private readonly onInput = () => this.draw();
  private readonly name = new MTextBox({ title: '姓名', maxLength: 18, onInput: this.onInput });
  private readonly phone = new MNumberTextBox({
    title: '手机号码',
    maxLength: 11,
    format: phoneNumber,
    onInput: this.onInput,
  });
  private readonly plate = new PlateBox({ onInput: this.onInput });
  /**
   * Kept by user: `judge` saves the server's answer here, and `showBooking` reads the due time
   * from it.
   */
  private readonly localCopy = preordersStore(MySession.getUserId());

  override getTitle() {
    return '预购信息';
  }

  override init(): void {
    const { phoneNo = null, currentVehicle } = MySession.loginUser ?? {};
    this.name.setText(this.param(typedNameParam));
    this.phone.setText(this.param(typedPhoneParam) ?? phoneNo);
    // A plate typed earlier wins over that of the current vehicle; with neither, the box is left
    // as it is.
    const plate = this.param(typedPlateParam) ?? currentVehicle?.hphm;
    if (plate) this.plate.setPlate(plate);
    // Has to follow the three reads above, which would find nothing otherwise.
    this.clientFactory.removeParams(typedNameParam, typedPhoneParam, typedPlateParam);
    super.init();
    const leave = () => this.clientFactory.goBackTo(new XcjlPlace('SetupXcjlServiceView'));
    this.takeBack(() => this.clientFactory.passOver(leave));
  }

  /**
   * An empty name and an invalid phone number aren't kept, so `init` falls back to the user's own
   * number. The plate is kept however much of it was typed.
   */
  protected override fileInput(): void {
    if (StringUtil.isNotEmpty(this.name.getText())) this.putParam(typedNameParam, this.name.getText());
    if (this.hasPhoneNumber()) this.putParam(typedPhoneParam, this.phone.getText());
    this.putParam(typedPlateParam, this.plate.getPlate());
  }

  override stop(): void {
    super.stop();
    // From here on the article that offered the mirror belongs to the mirror's service.
    const news = this.param(newsDetailParam);
    // A copy with the flag is put, so the article object itself stays unchanged.
    if (news) this.putParam(newsDetailParam, { ...news, isServiceNews: true });
  }

  protected override content() {
    const { name, phone, plate } = this;
    // Looser than `check`: eleven characters are enough for the phone here, while `isPhoneNumber`
    // is asked only after the tap.
    const isFilled = this.hasPlate() && name.getText() !== '' && phone.getText().length === 11;
    return html`<p class="preOrder_note">手机号与车牌号将用于设备的激活，请慎重填写。每个手机号与车牌号只用于激活一台设备</p>
      <div class="card">${widgetListItem(name)} ${widgetListItem(phone)} ${widgetListItem(plate)}</div>
      ${mButton('下一步', () => this.check(), isFilled ? 'ready' : 'notReady')}`;
  }

  /**
   * Only the first problem is told, and the connection is tested last, once the input is valid.
   */
  private check(): void {
    if (!this.hasPlate()) tell('车牌号码格式错误');
    else if (StringUtil.isEmpty(this.name.getText())) tell('名字不能为空');
    else if (!this.hasPhoneNumber()) tell('手机号码格式错误');
    else if (this.checkOnline('网络不给力', 2000)) this.judge();
  }

  private async judge(): Promise<void> {
    const hphm = this.plate.getPlate();
    const buyer: Buyer = { name: this.name.getText(), phone: this.phone.getText(), hphm };
    const judged = await ask(MyRPC.preorder().judgePreOrder(buyer.phone, hphm).then(present), {
      wait: '正在加载中...',
      canBeTakenBack: true,
      keep: (answer) => this.localCopy.save(answer),
      fail: (failure) => this.onFailure(failure, buyer),
    });
    if (!judged) return;
    // The typed values overwrite name, phone and plate in the answer object itself; its other
    // fields, such as the deposit and the due time, remain.
    this.putParam(preorderParam, Object.assign(judged.value, buyer));
    this.goTo(new PreOrderPlace('SetupPreOrderPayView'));
  }

  private onFailure(failure: unknown, buyer: Buyer): void {
    // A failure without a code becomes an empty string, which matches none of the known refusals
    // and so ends in `handleFailure`.
    const code = refusalCode(failure) ?? '';
    if (code === bookedAlready) {
      tell(getFailureText(failure))
        .setOkText('继续')
        .setOkHandler(() => this.showBooking(buyer));
    } else if (refusals.includes(code)) tell(getFailureText(failure));
    else handleFailure(failure);
  }

  /** A refusal doesn't say when the mirror comes: the answer before the payment did. */
  private showBooking(buyer: Buyer): void {
    // Without a stored answer the due time is null, and the confirmation leaves out the day.
    const { ScheduleDueTime = null } = this.localCopy.load() ?? {};
    this.putParam(preorderParam, new PreordersQueryResponse({ ...buyer, ScheduleDueTime }));
    this.goTo(new PreOrderPlace('SetupPreOrderConfirmView'));
  }

  private hasPlate(): boolean {
    // Judges the text box alone and not the result of `getPlate`: 12A45 passes, 12A4 and 12A456
    // don't.
    return /^[A-Za-z0-9]{5}$/.test(this.plate.textBox.getText());
  }

  private hasPhoneNumber(): boolean {
    const phone = this.phone.getText();
    return phone.length === 11 && StringUtil.isPhoneNumber(phone);
  }
}
