import './insuranceBoxes.css';
import { html, type TemplateResult } from 'lit-html';
import type { InsurePriceResp } from '../../shared/model/insurance/InsurePriceResp';
import { openQuote } from './ways';

/* What a bubble holds when the user and an account manager talk about a price. */

const priceBox = (title: string, lines: TemplateResult) => html`<b>${title}</b>
  <img src="images/2.0/bx/js.png" width="36" height="36" alt="" />
  <div>${lines}</div>`;

/** What the user asks to be quoted for. */
export function enquiryBox(plate: string | null, phoneNo: string | null, name: string | null) {
  const lines = html`<p>车牌号:${plate}</p><p>手机号:${phoneNo}</p><p>姓	名:${name}</p>`;
  return html`<div class="insuranceBoxes_price">${priceBox('车险询价', lines)}</div>`;
}

/** The manager's offer; a tap opens all of it. */
export function quoteBox(quote: InsurePriceResp, amount: string | null = null) {
  const lines = html`<p class="chatBox_baijia_money">合计:￥${amount ?? quote.totalMoney} 元</p>
    <p class="chatBox_baijia_detail_title">详情>></p>`;
  return html`<button class="insuranceBoxes_price" @click=${() => openQuote(quote)}>${priceBox('车险报价', lines)}</button>`;
}
