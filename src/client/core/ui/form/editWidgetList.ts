import './editWidgetList.css';
import { html, type TemplateResult } from 'lit-html';
import { type FormField, formRow, labelOf } from './widgetListItem';

/**
 * A card of rows with labels such as "驾驶证号：". A template makes a row without a label:
 *
 *   editWidgetList(this.plate, this.type, html`<p>…</p>`, this.isCollected && this.vin)
 */
export function editWidgetList(...rows: readonly (FormField | TemplateResult | false)[]) {
  return html`<div class="card EditWidgetList">
    ${rows.map((row) => (row && 'element' in row ? formRow(labelOf(row.title, '：'), row) : row || ''))}
  </div>`;
}
