/*
 * Presents the offer and its conditions, with one button that leads into the first step, the
 * licence. Going back opens the place that belongs to the service's code and doesn't follow the
 * history. Leaving the page in either direction removes a stored vehicle, so that the way into the
 * study starts without one.
 */
import './SetupXxmfView.css';
import { html } from 'lit-html';
import { ServiceInfo } from '../../shared/_enum/ServiceInfo';
import { HandlerUtil } from '../core/HandlerUtil';
import { footBar } from '../core/ui/view/footBar';
import { PhoneView } from '../core/ui/view/PhoneView';
import { numberedList } from '../location/common/numberedList';
import { XxmfPlace } from '../places';
import { countTap } from './countTap';
import { carDataParam } from './params';
import { ownerPhoneAdvice } from './studyParts';

const offer =
  'Vessa市在籍机动车和驾驶员完成“快撤快赔”学习后，对本市车辆在本市发生的罚款200元(含)以下、记3分(含)以下的电子眼违法，可只缴罚款、不记分。';
/**
 * These are only words for the user: whether a licence or a vehicle may take part is asked of the
 * server in eligibility, so a change here changes no rule.
 */
const conditions = [
  '机动车和驾驶证均须在Vessa市登记；',
  '驾驶员本记分周期内累计未满12分，一个记分周期内只可参加一次，可处理记3分、2分或1分的违法一次，不可累加；',
  '一台机动车在一个自然年内只可参加一次；',
  '仅限在Vessa市发生、罚款200元(含)以下且记3分(含)以下的电子眼违法；',
  '驾驶员需实名认证，办理银行卡的身份证须与驾驶员身份证一致；',
  `需通过短信验证车主在车管所预留的手机号码。${ownerPhoneAdvice}`,
  '参与活动采用本账号登记的驾驶证。',
];

/** Tells what the study offers, and to whom. */
export class SetupXxmfView extends PhoneView {
  override getTitle() {
    return '学习减分';
  }

  /**
   * The place is looked up at the tap, and the exclamation mark rests on this service code having
   * one.
   */
  override init(): void {
    super.init();
    // A payment ends here: a step back in the history would lead into its result again.
    this.takeBack(() => this.goTo(HandlerUtil.placeForServiceCode(ServiceInfo.学习减分.code)!));
  }

  override stop(): void {
    super.stop();
    this.clientFactory.removeParams(carDataParam);
  }

  protected override content() {
    return html`<div class="xxmf_offer">
      <h2>学习快撤快赔流程，驾驶员学习减3分</h2>
      <img src="images/2.0/pt14.png" width="640" height="335" alt="" />
      <div class="card"><p>${offer}</p>${numberedList(null, conditions)}</div>
    </div>`;
  }

  protected override footer() {
    return footBar(html`<button class="primary" @click=${() => this.join()}>立即参与</button>`);
  }

  private join(): void {
    countTap('(79)');
    this.goTo(new XxmfPlace('SetupConfirmLicenseView'));
  }
}
