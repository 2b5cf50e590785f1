import './formNote.css';
import { html } from 'lit-html';
import { shown } from '../core/ui/content';

/** What a form is for, in small letters below it. */
export function formNote(text: string) {
  return html`<p class="formNote">${shown(text)}</p>`;
}

export const licenceNote = () =>
  formNote(`登记驾驶证号可享受以下特权:
1.获取该驾驶证的违法、扣分、清分的提醒。
2.使用该驾驶证办理车辆违法。`);
