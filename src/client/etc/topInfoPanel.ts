import './topInfoPanel.css';
import { html } from 'lit-html';

/** For whose car a toll card is paid, and where. */
export function topInfoPanel(plate: string | null, owner: string | null, city: string | null) {
  const lines = [
    ['车牌号码', plate],
    ['车主姓名', owner],
    ['缴纳城市', city],
  ];
  return html`<dl class="card topInfoPanel">
    ${lines.map(
      ([title, value]) => html`<div class="topInfoPanel_detail">
        <dt class="topInfoPanel_title">${title}</dt><dd class="topInfoPanel_money">${value}</dd>
      </div>`,
    )}
  </dl>`;
}
