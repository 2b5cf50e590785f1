/*
 * Shows the penalty decision for one violation and the party it names, both passed in as
 * parameters, and hands them on to payment. Record and licence are fixed when the view is built,
 * while the seal code and the province may change later, each with a redraw. A record that names
 * the broken rule gets one wording; the others get a wording with the province in it, which onLoad
 * asks the server for.
 */
import './SetupPunishBookView.css';
import { html, nothing } from 'lit-html';
import { MobileConstants_ } from '../../settings';
import type { TraffRecord } from '../../shared/model/TraffRecords';
import { TraffRecordV2 } from '../../shared/model/TraffRecordsV2';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { ask, ignore } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { Toast } from '../core/ui/dialog/Toast';
import { mButton } from '../core/ui/form/mButton';
import { PhoneView } from '../core/ui/view/PhoneView';
import { StringUtil } from '../core/util/StringUtil';
import { TraffTools } from '../pay/common/TraffTools';
import { maskedLicenceNo } from '../user/common/masked';
import { fineListParam } from '../violations/params';
import { cllxParam, punishBookCardParam, punishBookLicenceParam, punishBookRecordParam } from './params';
import { plateTypeOf, yuanOf } from './recordTexts';

/** A city and its first unit. */
const shortestSealCode = 5;

/** The decision as the police write it, to be read before the fine is paid. */
export class SetupPunishBookView extends PhoneView {
  private readonly record = this.param(punishBookRecordParam);
  private readonly licence = this.param(punishBookLicenceParam);
  /** Without a party the form stays blank. */
  private readonly filled = this.licence && this.record;
  /**
   * The order of these fields matters: filled needs record and licence, and grounds needs filled.
   */
  private readonly grounds = groundsOf(this.filled);
  private province = '';
  private sealCode = sealCodeOf(this.record);

  override getTitle() {
    return '处罚决定书';
  }

  override init(): void {
    this.setBackText('违法办理');
    super.init();
  }

  override async onLoad(): Promise<void> {
    super.onLoad();
    const agency = this.filled?.cljg ?? '';
    // The province appears in the wording without grounds alone, so with grounds there is nothing
    // to ask. An agency code of four characters or fewer isn't looked up.
    if (this.grounds || agency.length <= 4) return;
    // The first two characters and two zeros make the code to ask for: an agency 123456 gives
    // 1200. A failure is ignored, and the regulation then stands without a province.
    const found = await ask(MyRPC.version().getCityName(`${agency.slice(0, 2)}00`), { fail: ignore });
    this.province = found?.value ?? '';
    this.draw();
  }

  protected override content() {
    const { filled, licence, sealCode } = this;
    const seal = html`<img src="images/traff/seal/${sealCode}.png" alt="" @load=${stamp} @error=${() => this.tryShorterSeal()} />`;
    // Taking elements from an empty list gives undefined, which entry shows as an empty underlined
    // blank. The sentence in offence works the same way.
    const [superior, district] = filled ? ['违法行为发现大队的上级机关', '违法行为发现大队所在辖区'] : [];
    return html`<article class="card punishBook">
        <h2>${filled?.cljgmc}<small>公安交通管理<wbr />简易程序<wbr />处罚决定书(电子版)</small></h2>
        <p>当事人：${entry(StringUtil.maskFirstChar(licence?.xm))}</p>
        <p>联系地址：${entry(licence?.zsxxdz)}</p>
        <p>驾驶证或身份证：${entry(maskedLicenceNo(licence?.sfzmhm))}</p>
        <p>发证部门：${entry(licence?.fzjg)}</p>
        <p>驾驶证档案编号：${entry(StringUtil.maskMiddle(licence?.dabh, 4, 4))}</p>
        <p>车辆号码：${entry(filled?.hphm)} <span>车辆类型：${entry(filled && plateTypeOf(filled.hpzl))}</span></p>
        <p class="sentence">${this.offence()}</p>
        <p class="sentence">
          当事人不服处罚决定的可以依照《中华人民共和国行政复议法》中在60天内向 ${entry(superior)}
          申请行政复议或者在6个月内向 ${entry(district)} 人民法院提起行政诉讼。
        </p>
        ${sealCode ? seal : nothing}
      </article>
      ${mButton('下一步', () => this.pay())}`;
  }

  private offence() {
    const { filled, grounds } = this;
    // The names on the left match the list by position, so both have to change together.
    const [time, place, behaviour, fine, points, regulation] = filled
      ? [
          StringUtil.truncateTo16(filled.wfsj),
          filled.wfdz,
          `(${filled.wfxw ?? ''})${filled.wfxwmc ?? ''}`,
          yuanOf(filled.fkje),
          `${filled.wfjfs || 0}分`,
          `《${this.province}道路交通安全条例》`,
        ]
      : [];
    const penalty = grounds
      ? html`违法行为，违反了 ${entry(grounds.wfgd)} 根据 ${entry(grounds.fltw)} ，决定处以 ${entry(fine)}
          元罚款，根据《机动车驾驶证申领和使用规定》记`
      : html`违法行为，依据《中华人民共和国道路交通安全法》及其实施 ${entry(regulation)} 条例决定给予罚款 ${entry(fine)} 元，计`;
    return html`当事人于： ${entry(time)} 在 ${entry(place)} 实施 ${entry(behaviour)} ${penalty} ${entry(points)} 。`;
  }

  /** A unit without a seal of its own uses that of the one above it, whose code is shorter. */
  private tryShorterSeal(): void {
    // Each failed picture takes off the last character, and the redraw makes the browser try the
    // next one. A code of 7 characters is tried with 7, 6 and 5; after that it becomes empty,
    // content leaves the picture out, and the search ends.
    this.sealCode = this.sealCode.length > shortestSealCode ? this.sealCode.slice(0, -1) : '';
    this.draw();
  }

  private pay(): void {
    const way = this.param(fineListParam)?.of === 'otherCar' ? '其他车辆-违法列表-' : '';
    AnalyticsUtil.trackEventChecked('车辆违章', '点击', `车辆违章-违法列表-${way}办理-处罚决定书-下一步`);
    // The test is on the record and not on filled: a missing licence leaves the form blank but
    // doesn't stop the payment.
    if (!this.record) Toast.make('没有待办理的违法记录', 3000).show();
    else if (this.checkLogin()) {
      const cardNo = this.param(punishBookCardParam) ?? '';
      // The points go to the licence that the decision names.
      const { licence } = this;
      const driver = licence && { jszh: licence.sfzmhm, dabh: licence.dabh };
      new TraffTools(this.record, this.param(cllxParam), cardNo, licence, null, driver).preparePayment();
    }
  }
}

const entry = (text: string | null | undefined) => html`<u>${text}</u>`;

/** A seal that is still looked for must not show as a broken picture. */
const stamp = ({ target }: Event) => (target as Element).classList.add('stamped');

/** Only the newer records name the rule that was broken and the law that punishes it. */
function groundsOf(record: TraffRecord | null): TraffRecordV2 | null {
  // Both texts must be there, because the wording with grounds quotes both. If either is empty,
  // the decision falls back on the general wording.
  return record instanceof TraffRecordV2 && record.wfgd && record.fltw ? record : null;
}

/** The code becomes a part of a path. */
function sealCodeOf(record: TraffRecord | null): string {
  // Agencies in the configured region use the code in fxjg for their seal, the others their own
  // cljg.
  const code = (record?.cljg?.startsWith(MobileConstants_.finderSealRegion) ? record.fxjg : record?.cljg) ?? '';
  // Letters and digits alone are let through, so no slash or dot can change the path. A code of
  // five characters or fewer gives no seal from the start; five is reached just by shortening a
  // longer one.
  return code.length > shortestSealCode && /^[\da-z]+$/i.test(code) ? code : '';
}
