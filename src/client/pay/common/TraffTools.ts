import { MobileConstants_ } from '../../../settings';
import { BusinessPicType } from '../../../shared/_enum/BusinessPicType';
import { PanelType } from '../../../shared/_enum/PanelType';
import { JszRequest } from '../../../shared/model/JszRequest';
import type { JszResponse } from '../../../shared/model/JszResponse';
import { MobilePayRequest, PaymentMsgType } from '../../../shared/model/pay/MobilePayRequest';
import { type TraffRecord, WflxEnum } from '../../../shared/model/TraffRecords';
import { MoneyUtil } from '../../../shared/util/MoneyUtil';
import { checkLoginEnded, handleFailure } from '../../core/MyAsyncCallback';
import { clientFactory } from '../../core/MyFactoryImpl';
import { MyNativeProxy } from '../../core/MyNativeProxy';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';
import { isRealNameVerified } from '../../core/session/isRealNameVerified';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { MessageDialog } from '../../core/ui/dialog/MessageDialog';
import { Toast } from '../../core/ui/dialog/Toast';
import { present } from '../../core/util/present';
import { StringUtil } from '../../core/util/StringUtil';
import { PayPlace } from '../../places';
import { TraffUtil } from '../../traff/common/TraffUtil';
import { cllxParam } from '../params';
import { placeFineOrder } from './placeOrder';

const { 已处罚的违法事实, 非现场违法事实, 正在处理中, 非现场违法事实_罚金为零 } = WflxEnum;
const { violationPayCode, surveilPayCode, mianfenPayCode } = MobileConstants_;

type Params = readonly (readonly [name: string, value: unknown])[];

/**
 * Turns one violation into one order: finds out whether licence and card may pay for it, orders, and
 * opens the payment. It shows that it works and tells the user what stands against the payment. Made
 * anew for each tap:
 *
 *   new TraffTools(record, cardNo, licence, panelType).preparePayment();
 */
export class TraffTools {
  private readonly record: TraffRecord;
  private readonly cardNo: string;
  private readonly panelType: string | null;
  private licence: JszResponse | null;
  private readonly place = clientFactory.placeController.where;
  private readonly userId = MySession.getUserId();

  /** `cardNo` has digits only, `licence` is the user's, `panelType` is a code of `PanelType`. */
  constructor(record: TraffRecord, cardNo: string, licence: JszResponse | null, panelType: string | null) {
    this.record = record;
    this.cardNo = cardNo;
    this.licence = licence;
    this.panelType = panelType;
  }

  async preparePayment(): Promise<void> {
    switch (this.record.wflx) {
      case 已处罚的违法事实.code:
        return this.preparePenalisedPayment();
      case 非现场违法事实.code:
      case 非现场违法事实_罚金为零.code:
        return this.prepareCapturePayment();
      case 正在处理中.code:
        return Dialogs.alert('系统提示', '该笔违法系统处理中，请稍后再查询。');
      default:
        return Dialogs.alert('系统提示', '该笔违法记录无法在本系统办理，请到交管部门柜台窗口咨询。');
    }
  }

  /** Whoever holds a penalty decision may pay it. */
  async preparePenalisedPayment(): Promise<void> {
    this.showProgress();
    const { record } = this;
    await this.order(BusinessPicType.驾驶证.name, record.paytranscode || violationPayCode, [
      ...namedAfter(record, ...commonFields, 'dsr', 'fkje', 'znj', 'clsj'),
      ['Zjhm', record.jszh],
    ]);
  }

  /** A camera knows the vehicle, not the driver: the user has to answer for it with the own licence. */
  private async prepareCapturePayment(): Promise<void> {
    this.showProgress();
    const { licenceNo: jszh, archiveNo: dabh } = MySession.loginUser!;
    const request = new JszRequest({ jszh, dabh, jszType: 'me' });
    const payCode = this.record.paytranscode || surveilPayCode;
    const licence = await this.ask(MyRPC.traff().queryJszWithPayTransCode(request, payCode));
    if (!licence) return;
    this.licence = licence;
    TraffUtil.saveLicenceAndFileNo(request);
    if (await this.mayPay(request, licence)) await this.orderCapture(licence);
  }

  private async mayPay(request: JszRequest, licence: JszResponse): Promise<boolean> {
    if (this.record.wflx === 非现场违法事实_罚金为零.code) {
      if (isRealNameVerified() || Number(this.record.wfjfs) === 0) return true;
      MessageDialog.hide();
      Toast.make('不支持办理', 2000).show();
      return false;
    }
    return (await this.checkLicenceHolder(licence)) && (await this.checkBankCard(request));
  }

  /** Whether the user is the licence's holder: by the phone, by the vehicle or by the card. */
  private async checkLicenceHolder({ sfzmhm }: JszResponse): Promise<boolean> {
    if (isRealNameVerified()) return true;
    const known = await this.ask(MyRPC.traff().checkJszInfo(sfzmhm));
    if (!known) return false;
    const { phoneNo, vehicles } = MySession.loginUser!;
    const { hphm, hpzl } = this.record;
    const vehicle = vehicles?.find((own) => own.hphm === hphm && own.hpzl === hpzl);
    if (
      (known.phoneNo && known.phoneNo === phoneNo) ||
      (vehicle?.jszh && vehicle.jszh === sfzmhm) ||
      known.cardNos?.split('~').includes(this.cardNo)
    ) {
      return true;
    }
    Dialogs.alert(
      '该驾驶证未实名认证，无法办理非驾驶证名下车辆的交通违法',
      '该驾驶证未实名认证,无法办理非驾驶证名下车辆的交通违法,请您携带本人身份证、本人银行卡至Tresko终端进行实名认证',
    );
    return false;
  }

  private async checkBankCard({ jszh, dabh }: JszRequest): Promise<boolean> {
    const isValid = await this.ask(MyRPC.traff().doBankCheck(jszh, dabh, this.cardNo), (failure) => {
      MessageDialog.hide();
      if (!checkLoginEnded(failure)) Toast.make('网络不给力', 3000).show();
    });
    if (isValid === false) Dialogs.alert('系统提示', '请确认驾驶证是否有效');
    return isValid === true;
  }

  private orderCapture(licence: JszResponse): Promise<void> {
    const { record } = this;
    const isStudy = this.panelType === PanelType.学习减分.code;
    const { name } = isStudy ? BusinessPicType.学习减分 : BusinessPicType.车辆违法;
    return this.order(name, isStudy ? mianfenPayCode : record.paytranscode || surveilPayCode, [
      ...namedAfter(record, ...commonFields, 'xh', 'custom'),
      ['IsVehicle', ''],
      ...namedAfter(licence, 'dabh', 'fzjg', 'zjcx', 'zsxzqh', 'zsxxdz', 'dh', 'lxfs'),
      ['Jszh', licence.sfzmhm],
      ['Dsr', licence.xm],
      // With these the user can be matched with the licence after the payment.
      ['UserName', MySession.loginUser!.nickname],
      ['UJszh', licence.sfzmhm],
      ['UDabh', licence.dabh],
    ]);
  }

  private async order(bizName: string, productCode: string, params: Params): Promise<void> {
    const { record } = this;
    const cashAmount = Number(record.fkje) + Number(record.znj);
    // A damaged amount must not pass for a violation that costs nothing.
    if (!Number.isInteger(cashAmount) || cashAmount < 0) {
      handleFailure(new Error(`Not an amount: ${record.fkje}, ${record.znj}`));
      return;
    }
    const request = new MobilePayRequest({ bizName, bizType: PaymentMsgType.手机业务.code, cashAmount, productCode });
    const channel = await this.ask(MyRPC.traff().queryTraffTypeNo(request, record));
    if (!channel) return;
    request.bizTypeNo = channel.get('Typeno') ?? null;
    request.payType = channel.get('Paytype') ?? null;
    request.extParams = new Map([
      ...params,
      ['Cllx', clientFactory.getParam(cllxParam) ?? ''],
      ['Amount', cashAmount],
      ['Cardno', this.cardNo],
      ['ClientVersion', `${MyNativeProxy.getVersionName()}~${MyNativeProxy.getVersionCode()}`],
    ]);
    const resultView = isRealNameVerified() ? 'SetupPaySucceedView' : 'SetupTraffPaySucceedView';
    await placeFineOrder({ lines: this.lines(cashAmount), request }, new PayPlace(resultView));
  }

  private lines(amount: number): Map<string, string> {
    const { hphm, jszh, wfjfs } = this.record;
    const licenceNo = this.licence?.sfzmhm ?? jszh;
    const lines = new Map([['车牌号码', hphm ?? '']]);
    if (licenceNo) lines.set('驾驶证号', StringUtil.maskMiddle(licenceNo, 5, 5));
    lines.set('扣分分值', `${wfjfs || 0}分`);
    return lines.set('罚款金额', `${MoneyUtil.formatFenAsWholeYuan(amount)}元`);
  }

  private showProgress(): void {
    MessageDialog.show('业务处理', '处理中...');
  }

  /**
   * Nothing when the call has failed, or when the user has left: a payment that opens then would surprise them,
   * and a failure would pass for one of what they do now.
   */
  private async ask<T>(
    call: Promise<T | null>,
    tell: (failure: unknown) => void = (failure) => handleFailure(failure),
  ): Promise<T | undefined> {
    const isHere = () => clientFactory.placeController.where === this.place && MySession.getUserId() === this.userId;
    const answer = await call.then(present).catch((failure) => {
      if (isHere()) tell(failure);
    });
    return isHere() ? answer! : undefined;
  }
}

const commonFields = [
  'hphm',
  'hpzl',
  'jdsbh',
  'fxjg',
  'cljg',
  'cljgmc',
  'wfxw',
  'wfxwmc',
  'wfsj',
  'wfdz',
  'wfjfs',
  'zqmj',
] as const;

/** The order's parameter `Hphm` holds the record's `hphm`. */
function namedAfter<T>(record: T, ...fields: (string & keyof T)[]): Params {
  return fields.map((field) => [field[0]!.toUpperCase() + field.slice(1), record[field]]);
}
