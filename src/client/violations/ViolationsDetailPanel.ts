import '../traff/common/violationKeys.css';
import './ViolationsDetailPanel.css';
import { html, nothing, render } from 'lit-html';
import type { SimplePlace } from '../../sdk/SimplePlace';
import { MobileConstants_ } from '../../settings';
import { PanelType } from '../../shared/_enum/PanelType';
import type { TraffRecord } from '../../shared/model/TraffRecords';
import { WfxwDetailInfo } from '../../shared/model/WfxwDetailInfo';
import { clientFactory } from '../core/MyFactoryImpl';
import { MySession } from '../core/MySession';
import { MyShellEventManager } from '../core/MyShellEventManager';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { MessageDialog } from '../core/ui/dialog/MessageDialog';
import { Toast } from '../core/ui/dialog/Toast';
import { TraffPlace, UserPlace } from '../places';
import { countTap, type TapLabels } from './countTap';
import { icon } from './icons';
import { lastViolations } from './lastViolations';
import {
  isJszParam,
  savedListParam,
  surveilPhotoParam,
  transCodeTypeParam,
  violationsPayParam,
  wfdzParam,
} from './params';
import { refusalOf } from './refusalOf';
import type { ViolationList } from './ViolationList';
import { type Detail, isDecided, textsOfHistory, textsOfRecord, type ViolationTexts } from './violationTexts';

const placeLabels: TapLabels = {
  licence: '驾驶证-违法列表-违法位置-(29)',
  otherCar: '车辆违法-违法列表-其他车辆-违法列表-违法位置-(17)',
  ownCar: '车辆违法-违法列表-违法位置-(11)',
};
const photoLabels: TapLabels = {
  licence: '驾驶证-违法列表-现场照片',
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

const { cityName: city, provinceName: province } = MobileConstants_;
const rules = `1、可办理${province}在籍机动车在${city}内的电子警察违法信息；（罚款 200元以下（含200元），扣分6分以下（含6分））；
2、可办理${city}在籍机动车在${province}外的电子警察违法信息；（罚款200元以下（含200元），扣分6分以下（含6分））；
3、可办理缴纳罚款业务（${city}开具的决定书，暂不支持办理${city}外${province}内的违法）；
4、暂不支持处理${province}内高速的违法行为。`;

/** A violation in a list: a line that unfolds into its details and what can be done about it. */
export class ViolationsDetailPanel {
  readonly element = document.createElement('article');
  private readonly violation: TraffRecord | WfxwDetailInfo;
  private readonly panelKind: string;
  private readonly list: ViolationList;
  private readonly texts: ViolationTexts;
  private isExpanded: boolean;

  /** `panelKind` is a code of `PanelType`. The first one of a list opens unfolded. */
  constructor(violation: TraffRecord | WfxwDetailInfo, panelKind: string, list: ViolationList, isFirst: boolean) {
    this.violation = violation;
    this.panelKind = panelKind;
    this.list = list;
    this.isExpanded = isFirst;
    const isHistory = violation instanceof WfxwDetailInfo;
    this.texts = isHistory ? textsOfHistory(violation) : textsOfRecord(violation, panelKind, isFirst);
    this.element.className = 'ViolationsDetailPanel';
    this.element.classList.toggle('owed', !isHistory && violation.payAmount() > 0);
    this.draw();
  }

  private draw(): void {
    const { isExpanded } = this;
    const { fine, charge, time, summary, details } = this.texts;
    const toggle = () => {
      this.isExpanded = !isExpanded;
      this.draw();
    };
    render(
      html`<button class="ViolationsDetailPanel_title" aria-expanded=${isExpanded} @click=${toggle}>
          <b>${fine}</b><span>${charge}</span><time>${time}</time>${isExpanded ? icon.chevronUp : icon.chevronDown}
          ${isExpanded ? nothing : html`<span class="ViolationsDetailPanel_summary ellipsis">${summary}</span>`}
        </button>
        ${isExpanded ? html`<div class="ViolationsDetailPanel_more">${violationDetails(details)}${this.buttons()}</div>` : nothing}`,
      this.element,
    );
  }

  private buttons() {
    const { violation, panelKind } = this;
    const place = html`<button @click=${() => this.openPlace()}>${icon.mapPin}违法位置</button>`;
    if (violation instanceof WfxwDetailInfo) return html`<div class="violationKeys">${place}</div>`;

    const isStudy = panelKind === PanelType.学习减分.code;
    const refusal = refusalOf(violation, panelKind);
    const photo = html`<button @click=${() => this.openPhoto(violation)}>${icon.photo}现场照片</button>`;
    return html`<div class="violationKeys">
        ${place} ${isDecided(violation, panelKind) ? nothing : photo}
        <button class="handle" ?disabled=${refusal !== null} @click=${() => this.handle(violation)}>
          ${isStudy ? '减分办理' : '办理'}
        </button>
      </div>
      ${refusal && (isStudy ? html`<p class="ViolationsDetailPanel_refusal">${refusal}</p>` : refusalButton(refusal))}`;
  }

  private openPlace(): void {
    countTap(placeLabels);
    clientFactory.putParam(wfdzParam, this.violation);
    this.visit(new TraffPlace('SetupWfdzView'));
  }

  private openPhoto({ xh }: TraffRecord): void {
    countTap(photoLabels);
    if (clientFactory.getParam(isJszParam)) {
      Dialogs.alert('系统提示', '该笔违法记录无现场照片');
      return;
    }
    clientFactory.putParam(surveilPhotoParam, xh);
    this.visit(new TraffPlace('SetupSurveilPhotoView'));
  }

  /** Coming back shows the list as it is now. */
  private visit(place: SimplePlace): void {
    if (MySession.loginUser) clientFactory.putParam(savedListParam, this.list);
    clientFactory.placeController.goTo(MySession.loginUser ? place : new UserPlace('SetupLoginView'));
  }

  private handle(record: TraffRecord): void {
    countTap(handleLabels);
    if (!MyShellEventManager.isOnline) {
      Toast.make('网络不给力', 3000).show();
      return;
    }
    // After the payment only the server knows what is still open.
    clientFactory.removeParams(savedListParam);
    lastViolations.forget();
    const isStudy = this.panelKind === PanelType.学习减分.code;
    clientFactory.putParam(transCodeTypeParam, isStudy ? this.panelKind : null);
    clientFactory.putParam(violationsPayParam, record);
    clientFactory.placeController.goTo(new TraffPlace('SetupViolationsPayView'));
  }
}

export function violationDetails(details: readonly Detail[]) {
  return html`<dl class="ViolationsDetailPanel_details">
    ${details.map(([caption, text]) => html`<dt>${caption}</dt><dd>${text}</dd>`)}
  </dl>`;
}

function refusalButton(refusal: string) {
  const explain = () => MessageDialog.show('系统提示', rules, false, true).setButtons(true, false);
  return html`<button class="ViolationsDetailPanel_refusal" @click=${explain}>${refusal}${icon.helpCircle}</button>`;
}
