import { MobileConstants_ } from '../../../settings';
import { BusinessPicType } from '../../../shared/_enum/BusinessPicType';
import { PanelType } from '../../../shared/_enum/PanelType';
import { JszRequest } from '../../../shared/model/JszRequest';
import type { JszResponse } from '../../../shared/model/JszResponse';
import { MobilePayRequest, PaymentMsgType } from '../../../shared/model/pay/MobilePayRequest';
import { isCapture, isPenalised, type TraffRecord, WflxEnum } from '../../../shared/model/TraffRecords';
import type { UUserVehicleInfo } from '../../../shared/model/UUserVehicleInfo';
import { MoneyUtil } from '../../../shared/util/MoneyUtil';
import { type AskWithin, send } from '../../core/calls';
import { MyNativeProxy } from '../../core/MyNativeProxy';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';
import { isRealNameVerified } from '../../core/session/isRealNameVerified';
import { loadVehicles } from '../../core/session/ownLists';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { Toast } from '../../core/ui/dialog/Toast';
import { present } from '../../core/util/present';
import { StringUtil } from '../../core/util/StringUtil';
import { PayPlace } from '../../places';
import { TraffUtil } from '../../traff/common/TraffUtil';
import type { PayConfirmRequest } from '../params';
import { Purchase } from './Purchase';
import { placeFineOrder } from './placeOrder';

const { 正在处理中, 本系统不支持确认解档, 非现场违法事实_罚金为零 } = WflxEnum;
const { violationPayCode, surveilPayCode, mianfenPayCode } = MobileConstants_;

type Params = readonly (readonly [name: string, value: unknown])[];
/** Nothing when the user has been told why not, or has left. */
type Prepared = Promise<PayConfirmRequest | undefined>;
type Driver = Pick<JszRequest, 'jszh' | 'dabh'>;

/**
 * Turns one violation into one order: finds out whether licence and card may pay for it, orders, and
 * opens the payment. It shows that it works and tells the user what stands against the payment. Made
 * anew for each tap:
 *
 *   new TraffTools(record, cllx, cardNo, licence, panelType).preparePayment();
 */
export class TraffTools {
  private readonly record: TraffRecord;
  private readonly cllx: string | null;
  private readonly cardNo: string;
  private readonly panelType: string | null;
  private licence: JszResponse | null;
  /** Whose licence answers for a capture. */
  private readonly driver: Driver;
  private readonly user = MySession.loginUser!;
  private ask!: AskWithin;

  /**
   * `cllx` is the vehicle's type, where it is known. `cardNo` has digits only, and may be empty where there is nothing to
   * pay. `panelType` is a code of `PanelType`. A capture is charged to the account's licence, unless the user has named a
   * `driver`.
   */
  constructor(
    record: TraffRecord,
    cllx: string | null,
    cardNo: string,
    licence: JszResponse | null,
    panelType: string | null,
    driver: Driver | null = null,
  ) {
    this.driver = driver ?? { jszh: this.user.licenceNo, dabh: this.user.archiveNo };
    this.record = record;
    this.cllx = cllx;
    this.cardNo = cardNo;
    this.licence = licence;
    this.panelType = panelType;
  }

  async preparePayment(): Promise<void> {
    if (isRefused(this.record)) return;
    if (isPenalised(this.record)) await this.preparePenalisedPayment();
    else if (isCapture(this.record)) await this.pay(() => this.checkCapture());
  }

  /** Whoever holds a penalty decision may pay it. */
  preparePenalisedPayment(): Promise<void> {
    const { record } = this;
    return this.pay(() =>
      this.fillOrder(BusinessPicType.驾驶证.name, record.paytranscode || violationPayCode, [
        ...decisionParams(record),
        ...namedAfter(record, 'cljgmc'),
      ]),
    );
  }

  /** The checks are one `send`, so that another tap starts nothing. Each of them ends with it, and with the screen. */
  private async pay(prepare: () => Prepared): Promise<void> {
    const check = (_nextStep: unknown, ask: AskWithin) => {
      this.ask = ask;
      return prepare();
    };
    const prepared = await send(check, { wait: '处理中...', canBeTakenBack: true });
    if (!prepared?.value) return;
    const resultView = isRealNameVerified() ? 'SetupPaySucceedView' : 'SetupTraffPaySucceedView';
    await placeFineOrder(prepared.value, new PayPlace(resultView));
  }

  /** An account without a licence gets the first that its user names. */
  private get isOwnLicence(): boolean {
    return StringUtil.isEmpty(this.user.licenceNo) || this.driver.jszh === this.user.licenceNo;
  }

  /** The police have matched the user with one licence: that says nothing of another. */
  private get isKnownHolder(): boolean {
    return isRealNameVerified() && this.isOwnLicence;
  }

  /** A camera knows the vehicle, not the driver: a licence has to answer for it. */
  private async checkCapture(): Prepared {
    const { jszh, dabh } = this.driver;
    const request = new JszRequest({ jszh, dabh, jszType: 'me' });
    const payCode = this.record.paytranscode || surveilPayCode;
    const found = await this.ask(MyRPC.traff().queryJszWithPayTransCode(request, payCode).then(present));
    if (!found) return;
    TraffUtil.saveLicenceAndFileNo(request);
    this.licence = found.value;
    if (await this.mayPay(request, found.value)) return this.fillCaptureOrder(found.value);
  }

  private async mayPay(request: JszRequest, licence: JszResponse): Promise<boolean> {
    if (this.record.wflx === 非现场违法事实_罚金为零.code) {
      if (this.isKnownHolder || Number(this.record.wfjfs) === 0) return true;
      Toast.make('不支持办理', 2000).show();
      return false;
    }
    return (await this.checkLicenceHolder(licence)) && (!this.cardNo || (await this.checkBankCard(request)));
  }

  /** Whether the user is the licence's holder: by the phone, by the vehicle or by the card. */
  private async checkLicenceHolder({ sfzmhm }: JszResponse): Promise<boolean> {
    if (this.isKnownHolder) return true;
    const found = await this.ask(MyRPC.traff().checkJszInfo(sfzmhm).then(present));
    if (!found) return false;
    const known = found.value;
    if (
      (known.phoneNo && known.phoneNo === this.user.phoneNo) ||
      (this.cardNo && known.cardNos?.split('~').includes(this.cardNo))
    ) {
      return true;
    }
    const vehicles = await this.ask(loadVehicles());
    if (!vehicles) return false;
    if (sfzmhm && holderOf(this.record, vehicles.value) === sfzmhm) return true;
    Dialogs.alert(
      '该驾驶证未实名认证，无法办理非驾驶证名下车辆的交通违法',
      '该驾驶证未实名认证,无法办理非驾驶证名下车辆的交通违法,请您携带本人身份证、本人银行卡至Tresko终端进行实名认证',
    );
    return false;
  }

  private async checkBankCard({ jszh, dabh }: JszRequest): Promise<boolean> {
    const isValid = await this.ask(MyRPC.traff().doBankCheck(jszh, dabh, this.cardNo).then(present), {
      fail: () => Toast.make('网络不给力', 3000).show(),
    });
    if (isValid?.value === false) Dialogs.alert('系统提示', '请确认驾驶证是否有效');
    return isValid?.value === true;
  }

  private fillCaptureOrder(licence: JszResponse): Prepared {
    const { record } = this;
    const isStudy = this.panelType === PanelType.学习减分.code;
    const { name } = isStudy ? BusinessPicType.学习减分 : BusinessPicType.车辆违法;
    // With these the account is matched with the licence after the payment: never with somebody else's.
    const account: Params = [
      ['UserName', this.user.nickname],
      ['UJszh', licence.sfzmhm],
      ['UDabh', licence.dabh],
    ];
    return this.fillOrder(name, isStudy ? mianfenPayCode : record.paytranscode || surveilPayCode, [
      ...namedAfter(record, ...commonFields, 'cljgmc', 'xh', 'custom'),
      ['IsVehicle', ''],
      ...namedAfter(licence, 'dabh', 'fzjg', 'zjcx', 'zsxzqh', 'zsxxdz', 'dh', 'lxfs'),
      ['Jszh', licence.sfzmhm],
      ['Dsr', licence.xm],
      ...(this.isOwnLicence ? account : []),
    ]);
  }

  private async fillOrder(bizName: string, productCode: string, params: Params): Prepared {
    const { record } = this;
    const order = await this.ask(orderOf(record, bizName, productCode));
    if (!order) return;
    const request = order.value;
    const cashAmount = record.orderAmount();
    request.extParams = new Map([
      ...params,
      ['Cllx', this.cllx ?? ''],
      ['Amount', cashAmount],
      ['Cardno', this.cardNo],
      ['ClientVersion', `${MyNativeProxy.getVersionName()}~${MyNativeProxy.getVersionCode()}`],
    ]);
    return { lines: this.lines(cashAmount), request, purchase: Purchase.fine(record) };
  }

  private lines(amount: number): Map<string, string> {
    const { hphm, jszh, wfjfs } = this.record;
    const licenceNo = this.licence?.sfzmhm ?? jszh;
    const lines = new Map([['车牌号码', hphm ?? '']]);
    if (licenceNo) lines.set('驾驶证号', StringUtil.maskMiddle(licenceNo, 5, 5));
    lines.set('扣分分值', `${wfjfs || 0}分`);
    return lines.set('罚款金额', `${MoneyUtil.formatFenAsWholeYuan(amount)}元`);
  }
}

const commonFields = [
  'hphm',
  'hpzl',
  'jdsbh',
  'fxjg',
  'cljg',
  'wfxw',
  'wfxwmc',
  'wfsj',
  'wfdz',
  'wfjfs',
  'zqmj',
] as const;

const refusals = new Map<string | null, string>([
  [正在处理中.code, '该笔违法系统处理中，请稍后再查询。'],
  [本系统不支持确认解档.code, '该笔违法记录无法在本系统办理，请到交管部门柜台窗口咨询。'],
]);

/** Whether the police don't let a violation be paid in the app; if so, says why. */
export function isRefused({ wflx }: TraffRecord): boolean {
  const refusal = refusals.get(wflx);
  if (refusal) Dialogs.alert('系统提示', refusal);
  return refusal !== undefined;
}

/** The order for a violation, still without its parameters. A call: it goes into `ask`. */
export async function orderOf(record: TraffRecord, bizName: string, productCode: string): Promise<MobilePayRequest> {
  const bizType = PaymentMsgType.手机业务.code;
  const request = new MobilePayRequest({ bizName, bizType, cashAmount: record.orderAmount(), productCode });
  const channel = await MyRPC.traff().queryTraffTypeNo(request, record).then(present);
  request.bizTypeNo = channel.get('Typeno') ?? null;
  request.payType = channel.get('Paytype') ?? null;
  return request;
}

/** The number of the licence that goes with the violation's vehicle, if the vehicle is one of the user's. */
export const holderOf = ({ hphm, hpzl }: TraffRecord, vehicles: readonly UUserVehicleInfo[]) =>
  vehicles.find((own) => own.hphm === hphm && own.hpzl === hpzl)?.jszh;

/** What every order for a decision says of it. */
export const decisionParams = (record: TraffRecord): Params => [
  ...namedAfter(record, ...commonFields, 'dsr', 'fkje', 'znj', 'clsj'),
  ['Zjhm', record.jszh],
];

/** The order's parameter `Hphm` holds the record's `hphm`. */
function namedAfter<T>(record: T, ...fields: (string & keyof T)[]): Params {
  return fields.map((field) => [field[0]!.toUpperCase() + field.slice(1), record[field]]);
}
