import './quotedPriceWidget.css';
import { html } from 'lit-html';
import type { InsurePriceResp } from '../../shared/model/insurance/InsurePriceResp';
import { chatBox } from '../core/chat/chatBox';
import { headImage } from '../core/chat/headImage';
import { quoteBox } from './insuranceBoxes';

/** A quote in the history of quotes: when, by whom, how much. */
export function quotedPriceWidget(quote: InsurePriceResp) {
  const { createTime, imageUrl, insureName } = quote;
  const head = html`<span class="quote_username">${headImage(insureName ? imageUrl : null)}${insureName}</span>`;
  return html`<div class="historyContent">
    <time class="qouted_history_time">${createTime}</time>${chatBox('left', head, quoteBox(quote))}
  </div>`;
}
