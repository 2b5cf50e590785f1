/*
 * Draws one violation as an article that unfolds on a click, and carries out what its buttons ask
 * for. The constructor turns either kind of record into texts once; draw() renders them into the
 * same element after each change of the fold and adds the buttons only while it is open. What
 * differs between lists, such as the tap labels, the refusal and the button text, follows from the
 * list's fines. The place and photo buttons file the list first, whereas handling a violation
 * removes the filed list and passes the record on for payment.
 */
import '../traff/common/violationKeys.css';
import './ViolationsDetailPanel.css';
import { html, nothing, render } from 'lit-html';
import type { TraffRecord } from '../../shared/model/TraffRecords';
import { WfxwDetailInfo } from '../../shared/model/WfxwDetailInfo';
import { clientFactory } from '../core/MyFactoryImpl';
import { MySession } from '../core/MySession';
import { MyShellEventManager } from '../core/MyShellEventManager';
import { MessageDialog } from '../core/ui/dialog/MessageDialog';
import { Toast } from '../core/ui/dialog/Toast';
import { TraffPlace } from '../places';
import { isDecided, violationLines } from '../traff/common/violationLines';
import { showPhoto, showPlace } from '../traff/common/violationScreens';
import { cllxParam } from '../traff/params';
import { countTap, type TapLabels } from './countTap';
import { icon } from './icons';
import { lastViolations } from './lastViolations';
import { savedListParam, violationsPayParam } from './params';
import type { ViolationList } from './ViolationList';
import { textsOfHistory, textsOfRecord, type ViolationTexts } from './violationTexts';

/**
 * There is no entry for study, so countTap files such a tap under both the label and the category
 * of ownCar.
 */
const placeLabels: TapLabels = {
  licence: '驾驶证-违法列表-违法位置-(29)',
  otherCar: '车辆违法-违法列表-其他车辆-违法列表-违法位置-(17)',
  ownCar: '车辆违法-违法列表-违法位置-(11)',
};
const photoLabels: TapLabels = {
  otherCar: '车辆违法-违法列表-其他车辆-违法列表-现场照片-(18)',
  ownCar: '车辆违法-违法列表-现场照片-(12)',
};
const handleLabels: TapLabels = {
  licence: '驾驶证-违法列表-办理-(30)',
  otherCar: '车辆违法-违法列表-其他车辆-违法列表-办理-(20)',
  study:
    '学习减分-学习减分-参与活动-确认驾驶证-确认车辆-验证手机号-事故报案-无以上情况-提交当事人信息-上传照片-答题并查询违法-办理违法-(202)',
  ownCar: '车辆违法-违法列表-办理-(14)',
};

/** A violation in a list: a line that unfolds into its details and what can be done about it. */
export class ViolationsDetailPanel {
  readonly element = document.createElement('article');
  private readonly violation: TraffRecord | WfxwDetailInfo;
  private readonly list: ViolationList;
  private readonly texts: ViolationTexts;
  private isExpanded: boolean;

  /** The first one of a list opens unfolded. */
  constructor(violation: TraffRecord | WfxwDetailInfo, list: ViolationList, isFirst: boolean) {
    this.violation = violation;
    this.list = list;
    this.isExpanded = isFirst;
    const isHistory = violation instanceof WfxwDetailInfo;
    // Only an instance of WfxwDetailInfo counts as history; a plain object with the same fields
    // would be read as a TraffRecord.
    this.texts = isHistory ? textsOfHistory(violation) : textsOfRecord(violation, list.fines.isLicence, isFirst);
    this.element.className = 'ViolationsDetailPanel';
    // The history check comes first, so payAmount() is called on a TraffRecord only. An amount of
    // 0 leaves the class off.
    this.element.classList.toggle('owed', !isHistory && violation.payAmount() > 0);
    this.draw();
  }

  private draw(): void {
    const { isExpanded } = this;
    const { fine, charge, time, summary, details } = this.texts;
    // The handler flips the state it was drawn with, not the current one. Without the new draw, a
    // second click would set the same value again and the panel would stay as it is.
    const toggle = () => {
      this.isExpanded = !isExpanded;
      this.draw();
    };
    render(
      html`<button class="ViolationsDetailPanel_title" aria-expanded=${isExpanded} @click=${toggle}>
          <b>${fine}</b><span>${charge}</span><time>${time}</time>${isExpanded ? icon.chevronUp : icon.chevronDown}
          ${isExpanded ? nothing : html`<span class="ViolationsDetailPanel_summary ellipsis">${summary}</span>`}
        </button>
        ${isExpanded ? html`<div class="ViolationsDetailPanel_more">${violationLines(details)}${this.buttons()}</div>` : nothing}`,
      this.element,
    );
  }

  private buttons() {
    const { violation } = this;
    const { fines } = this.list;
    const place = html`<button @click=${() => this.openPlace()}>${icon.mapPin}违法位置</button>`;
    // A past violation offers its place only. The early return also narrows the type, so the code
    // below may treat the violation as a TraffRecord.
    if (violation instanceof WfxwDetailInfo) return html`<div class="violationKeys">${place}</div>`;

    // Null means that it can be handled. A capture with 4 points in the study list gets
    // '超过3分，不支持减分办理': the button is disabled and the note below it says why.
    const refusal = fines.refusalOf(violation);
    const photo = html`<button @click=${() => this.openPhoto(violation)}>${icon.photo}现场照片</button>`;
    return html`<div class="violationKeys">
        ${place} ${isDecided(violation, fines.isLicence) ? nothing : photo}
        <button class="handle" ?disabled=${refusal !== null} @click=${() => this.handle(violation)}>
          ${fines.handleText}
        </button>
      </div>
      ${refusal && refusalNote(refusal, fines.rules)}`;
  }

  private openPlace(): void {
    countTap(this.list.fines.way, placeLabels);
    this.keepList();
    showPlace(this.violation);
  }

  private openPhoto(record: TraffRecord): void {
    countTap(this.list.fines.way, photoLabels);
    this.keepList();
    showPhoto(record);
  }

  /** Coming back shows the list as it is now. */
  private keepList(): void {
    if (MySession.loginUser) clientFactory.putParam(savedListParam, this.list);
  }

  private handle(record: TraffRecord): void {
    countTap(this.list.fines.way, handleLabels);
    // Offline, the method ends before anything is removed, so the filed list and the stored
    // violations survive. The tap has been counted by then.
    if (!MyShellEventManager.isOnline) {
      Toast.make('网络不给力', 3000).show();
      return;
    }
    // After the payment only the server knows what is still open.
    clientFactory.removeParams(savedListParam);
    // Otherwise VehicleFines.query() could show the stored rows, with this violation still among
    // them, until the server has answered.
    lastViolations.forget();
    clientFactory.putParam(violationsPayParam, record);
    clientFactory.putParam(cllxParam, this.list.cllx);
    clientFactory.placeController.goTo(new TraffPlace('SetupViolationsPayView'));
  }
}

function refusalNote(refusal: string, rules: string | null) {
  // Without rules, as in the study list, the refusal is plain text; with them it becomes a button
  // that opens them.
  if (!rules) return html`<p class="ViolationsDetailPanel_refusal">${refusal}</p>`;
  const explain = () => MessageDialog.show('系统提示', rules, false, true).setButtons(true, false);
  return html`<button class="ViolationsDetailPanel_refusal" @click=${explain}>${refusal}${icon.helpCircle}</button>`;
}
