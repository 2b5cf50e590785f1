import './SetupViolationsPayView.css';
import { html, nothing } from 'lit-html';
import { JszInfoEffectivenessEnum } from '../../shared/_enum/JszInfoEffectivenessEnum';
import { JszRequest } from '../../shared/model/JszRequest';
import type { JszResponse } from '../../shared/model/JszResponse';
import { isCapture, isPenalised, type TraffRecord, WflxEnum } from '../../shared/model/TraffRecords';
import { quietly } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { loadBankCards } from '../core/session/ownLists';
import { MessageDialog } from '../core/ui/dialog/MessageDialog';
import { Toast } from '../core/ui/dialog/Toast';
import { mButton } from '../core/ui/form/mButton';
import { icon } from '../core/ui/icons';
import { PhoneView } from '../core/ui/view/PhoneView';
import { StringUtil } from '../core/util/StringUtil';
import { payRow } from '../pay/common/payRow';
import { TraffTools } from '../pay/common/TraffTools';
import { paidFromParam } from '../pay/params';
import { TraffPlace, UserPlace } from '../places';
import { saveLicenceInfo } from '../traff/common/carAndJszInfo';
import { orDash, shortLines, violationLines } from '../traff/common/violationLines';
import { cllxParam } from '../traff/params';
import { bankCards, cardsOfLicence } from '../user/common/bankCards';
import { countTap, type TapLabels } from './countTap';
import { finesOf } from './lists/finesOf';
import { fineListParam, violationsPayParam } from './params';
import { knownCardNo, payCard, payingCardRow, requireCardNo } from './payCard';
import { exactYuan, wholeYuan } from './violationTexts';

const nextLabels: TapLabels = {
  licence: '驾驶证-违法列表-办理-下一步-(31)',
  otherCar: '车辆违法-违法列表-其他车辆-违法列表-办理-下一步-(21)',
  study:
    '学习减分-学习减分-参与活动-确认驾驶证-确认车辆-验证手机号-事故报案-无以上情况-提交当事人信息-上传照片-答题并查询违法-办理违法-下一步-(203)',
  ownCar: '车辆违法-违法列表-办理-下一步-(15)',
};
const realNameAdvice = `1.注册APP所使用的手机号驾驶证在车管所登记的手机号码一致，且成功办理一笔违法之后；
2.通过Tresko终端的“驾驶证验证”功能进行实名验证`;

/** One violation before its payment: what it costs, and which licence and card answer for it. */
export class SetupViolationsPayView extends PhoneView {
  /** After a reload, and for the next user, only the list knows what is open. */
  private readonly record = this.requiredParam(violationsPayParam, () =>
    this.goTo(new TraffPlace('SetupQueryViolationsView')),
  );
  private readonly fines = finesOf(this.param(fineListParam));
  private licence: JszResponse | null = null;
  private isExpanded = false;

  override getTitle() {
    return '违法办理';
  }

  override init(): void {
    super.init();
    const advise = () => MessageDialog.show('', realNameAdvice, false).setButtons(true, false);
    this.setRightButtonText('实名验证', advise);
  }

  override onLoad(): void {
    super.onLoad();
    this.drawAfter(loadBankCards);
    const { licenceNo: jszh = null, archiveNo: dabh = null } = MySession.loginUser ?? {};
    if (!this.record || StringUtil.isEmpty(jszh)) return;
    const request = new JszRequest({ jszh, dabh, jszType: 'me' });
    // The payment asks for the licence itself if it has to.
    quietly(MyRPC.traff().queryJszByEffectiveness(request, JszInfoEffectivenessEnum.Kavru数据.code), (licence) => {
      // The user may have registered another licence meanwhile.
      if (!licence || MySession.loginUser?.licenceNo !== jszh) return;
      this.licence = licence;
      saveLicenceInfo(licence);
    });
  }

  protected override content() {
    const { record } = this;
    if (!record) return nothing;
    const rows = [
      payRow('车牌', record.hphm ?? '-'),
      this.violation(record),
      this.licenceRow(record),
      needsCard(record) ? payingCardRow(() => cardsFor(record)) : nothing,
    ];
    return html`${payCard(record, rows)}
      ${this.notes(record)}
      ${mButton('下一步', () => this.pay(record))}`;
  }

  /** The violation in a line that unfolds. */
  private violation(record: TraffRecord) {
    const { isExpanded } = this;
    const { isLicence } = this.fines;
    const isCharged = isLicence || isPenalised(record);
    const charge = isCharged ? `滞纳金${exactYuan(record.znj)}` : `扣${orDash(record.wfjfs)}分`;
    const toggle = () => {
      this.isExpanded = !isExpanded;
      this.draw();
    };
    return html`<button class="ViolationsDetailPanel_title" aria-expanded=${isExpanded} @click=${toggle}>
        <b>罚${wholeYuan(record.fkje)}</b><span>${charge}</span><time>${StringUtil.truncateTo16(record.wfsj)}</time>
        ${isExpanded ? icon.chevronUp : icon.chevronDown}
      </button>
      ${isExpanded ? violationLines(shortLines(record, isLicence, true)) : nothing}`;
  }

  /** A camera knows the vehicle, not the driver: the user's own licence answers for it. */
  private licenceRow(record: TraffRecord) {
    if (this.fines.isLicence || !isCapture(record)) return nothing;
    const { licenceNo = null } = MySession.loginUser ?? {};
    if (StringUtil.isNotEmpty(licenceNo)) return payRow('驾驶证', StringUtil.maskMiddle(licenceNo, 5, 5));
    const add = () => this.goTo(new UserPlace('SetupModifyLicenseAndArchivesView'));
    return payRow('驾驶证', html`<em>添加驾驶证</em>`, add);
  }

  private notes(record: TraffRecord) {
    const isCharged = needsCard(record);
    const needsOwnCard = isCharged && !this.fines.isLicence && !isPenalised(record);
    if (!isCharged && !isCapture(record)) return nothing;
    return html`<section class="violationsPay_notes">
      <h3>提示:</h3>
      ${isCharged ? html`<p>1、如果未安装银联手机支付时系统将自动安装</p>` : nothing}
      ${needsOwnCard ? html`<p>2、办理电子眼违法必须使用本人驾驶证名下的银行卡</p>` : nothing}
      ${
        isCapture(record)
          ? html`<p>通过本渠道办理该业务无法打印纸质"处罚决定书"，如需纸质“处罚决定书”，请到大队窗口办理。</p>`
          : nothing
      }
    </section>`;
  }

  private async pay(record: TraffRecord): Promise<void> {
    countTap(this.fines.way, nextLabels);
    if (!this.checkOnline() || !this.checkLogin()) return;
    // Without it no card counts as the driver's own.
    if (isCapture(record) && StringUtil.isEmpty(MySession.loginUser?.licenceNo))
      return Toast.make('请添加驾驶证', 2000).show();
    const cards = () => cardsFor(record);
    const cardNo = needsCard(record) ? await requireCardNo(cards, 2000) : knownCardNo(cards());
    if (cardNo === undefined) return;
    this.putParam(paidFromParam, this.fines.afterPayment());
    new TraffTools(record, this.param(cllxParam), cardNo, this.licence, this.fines.panelType).preparePayment();
  }
}

/** A capture's card is checked even where nothing is to be paid, unless its kind says that it is free. */
const needsCard = (record: TraffRecord) => record.payAmount() > 0 || record.wflx === WflxEnum.非现场违法事实.code;

/** A decision may be paid by anybody's card, a camera capture only by the driver's own. */
const cardsFor = (record: TraffRecord) => (isPenalised(record) ? bankCards() : cardsOfLicence());
