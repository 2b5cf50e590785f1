import './payLines.css';
import { html } from 'lit-html';

/** What an order is about, a line for each label. */
export function payLines(lines: Iterable<readonly [label: string, value: string]>) {
  return html`<h2 class="payCaption">支付详情</h2>
    <dl class="card payLines">
      ${[...lines].map(([label, value]) => html`<div><dt>${label}</dt><dd>${value}</dd></div>`)}
    </dl>`;
}
