import './accidentChecklist.css';
import { html } from 'lit-html';
import { formNote } from '../../core/ui/form/formNote';
import { numberedList } from './numberedList';

const steps = [
  '拍摄双方车辆事故现场及驾照行驶证照片',
  '图片审核，通过后请将车辆移到不妨碍通行的安全地点',
  '交通事故快撤快赔',
];
const safety = [
  '安全提示：',
  '1、发生交通事故时，全程开启危险报警闪光灯，放置三角警示牌，避免二次交通事故；',
  '2、请您在确保自身安全的情况下进行拍照取证，事故照片拍摄注意清晰度、事故信息，便于快速划分责任；',
];

/** Asks whether the police have to come, and tells what follows if they needn't. */
export function accidentChecklist(onNone: () => void, onCall: () => void) {
  const conditions = ['车辆受损严重至无法移动', '任意一方有人员受伤', '任意一方车牌无号码'];
  return html`<div class="accidentChecklist">
    ${policeQuestion(conditions, onCall, onNone)}
    <div class="card">${numberedList('我们将按照以下步骤引导您处理交通事故', steps)}</div>
    ${formNote(safety.join('\n'))}
  </div>`;
}

/** What is a matter for the police on the spot, with the button that calls them. */
export function policeQuestion(conditions: readonly string[], onCall: () => void, onNone?: () => void) {
  return html`<div class="card accidentChecklist_question">
    ${numberedList('事故现场是否有以下情况', conditions, 'warning')}
    ${onNone && html`<button class="primary" @click=${onNone}>无以上状况</button>`}
    <button class="secondary" @click=${onCall}>有，拨打122</button>
  </div>`;
}
