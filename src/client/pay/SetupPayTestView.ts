/*
 * Collects an order by hand and sends it into the ordinary payment flow. The parameter
 * payConfirmParam works both ways: on load an order found there fills the boxes, and on submit a
 * new order is put there before the view moves on to PayPlace. Between the two, submit checks four
 * of the boxes and stops at the first wrong one.
 */
import './SetupPayTestView.css';
import { html } from 'lit-html';
import { MobilePayRequest, PaymentMsgType } from '../../shared/model/pay/MobilePayRequest';
import { BankCardUtil } from '../../shared/util/BankCardUtil';
import { MNumberTextBox } from '../core/ui/form/MNumberTextBox';
import { MTextBox } from '../core/ui/form/MTextBox';
import { mButton } from '../core/ui/form/mButton';
import { widgetListItem } from '../core/ui/form/widgetListItem';
import { FormView } from '../core/ui/view/FormView';
import { PayPlace } from '../places';
import { Purchase } from './common/Purchase';
import { payConfirmParam } from './params';

/** Places any order, on test phones. */
export class SetupPayTestView extends FormView {
  private readonly code = new MTextBox({ title: '支付交易码' });
  /**
   * In fen, so 1234 stands for 12.34 yuan.
   */
  private readonly amount = new MNumberTextBox({ title: '测试金额' });
  private readonly institute = new MTextBox({ title: '业务机构号', maxLength: 6 });
  private readonly typeNo = new MTextBox({ title: '业务编号' });
  private readonly payType = new MTextBox({ title: '支付类型' });
  private readonly cardNo = new MNumberTextBox({ title: '交易卡号', maxLength: 19 });
  private readonly idNo = new MTextBox({ title: '身份证号码', maxLength: 18 });
  private readonly phoneNo = new MNumberTextBox({ title: '手机号码', maxLength: 11 });

  override getTitle() {
    return '测试流程';
  }

  override onLoad(): void {
    super.onLoad();
    const request = this.param(payConfirmParam)?.request;
    if (!request) {
      this.code.setText('TEST-002');
      return;
    }
    // The map's values have no known type, and the cast checks nothing. A missing map or key gives
    // null.
    const param = (name: string) => (request.extParams?.get(name) ?? null) as string | null;
    // Amount and pay type are not taken over from the order, so submit fails its first check until
    // an amount is typed.
    this.code.setText(request.productCode);
    this.institute.setText(request.institueId);
    this.typeNo.setText(request.bizTypeNo);
    this.cardNo.setText(param('Cardno'));
    this.idNo.setText(param('Sfzhm'));
    this.phoneNo.setText(param('Sjhm'));
  }

  protected override content() {
    const { code, amount, institute, typeNo, payType, cardNo, idNo, phoneNo } = this;
    const boxes = [code, amount, institute, typeNo, payType, cardNo, idNo, phoneNo];
    return html`<div class="card">${boxes.map((box) => widgetListItem(box))}</div>
      <p class="payTest_note">注意: 本界面流程是测试流程,<br />测试的金额的单位为分</p>
      ${mButton('确定', () => this.submit())}`;
  }

  private submit(): void {
    // Only these four are trimmed and checked; the other boxes go into the request as typed. The
    // cast is needed because map gives a plain array, not a tuple of four.
    const [amount, institueId, bizTypeNo, cardNo] = [this.amount, this.institute, this.typeNo, this.cardNo].map((box) =>
      box.getText().trim(),
    ) as [string, string, string, string];
    // Kept in the order of the boxes, since the first failure is the one told. The amount takes
    // one to nine digits: "0" and "1250" pass, while "12.5" and an empty text fail.
    const checks: [isRight: boolean, text: string, box: MTextBox][] = [
      [/^\d{1,9}$/.test(amount), '请输入正确的金额,单位是分!', this.amount],
      [institueId !== '', '请输入正确的机构号!', this.institute],
      [bizTypeNo !== '', '请输入正确的业务编号!', this.typeNo],
      [BankCardUtil.isValidCardNumber(cardNo), '请输入正确的银行卡号!', this.cardNo],
    ];
    const wrong = checks.find(([isRight]) => !isRight);
    if (wrong) {
      this.askAgain(wrong[2], wrong[1]);
      return;
    }

    // The check has left digits only, so this can't become NaN; "0100" gives 100.
    const cashAmount = Number(amount);
    const request = new MobilePayRequest({
      cashAmount,
      productCode: this.code.getText(),
      bizName: '测试业务',
      institueId,
      bizType: PaymentMsgType.手机业务.code,
      bizTypeNo,
      payType: this.payType.getText(),
      extParams: new Map<string, unknown>([
        ['Amount', cashAmount],
        ['Cardno', cardNo],
        ['InstitueId', institueId],
        ['Sfzhm', this.idNo.getText()],
        ['Sjhm', this.phoneNo.getText()],
        ['TypeNo', bizTypeNo],
      ]),
    });
    const lines = new Map([
      ['业务机构', institueId],
      ['业务编号', bizTypeNo],
      ['测试金额', `${amount}分`],
    ]);
    // A trial is named by its product code, as in "trial TEST-002", and is repeatable: once it is
    // paid and the user told, it no longer stands against the next one.
    this.putParam(payConfirmParam, { lines, request, purchase: Purchase.trial(request) });
    this.goTo(new PayPlace());
  }
}
