/*
 * Draws one quote of the history as its time above a chat box on the left, with the manager's
 * picture and name at its head.
 */
import './quotedPriceWidget.css';
import { html } from 'lit-html';
import type { InsurePriceResp } from '../../shared/model/insurance/InsurePriceResp';
import { chatBox } from '../core/chat/chatBox';
import { headImage } from '../core/chat/headImage';
import { quoteBox } from './insuranceBoxes';

/** A quote in the history of quotes: when, by whom, how much. */
export function quotedPriceWidget(quote: InsurePriceResp) {
  const { createTime, imageUrl, insureName } = quote;
  // Without a name the picture is withheld too, and headImage gets null.
  const head = html`<span class="quotedPrice_name">
    ${headImage(insureName ? imageUrl : null)}<span class="ellipsis">${insureName}</span>
  </span>`;
  return html`<div class="quotedPrice">
    <time class="quotedPrice_time">${createTime}</time>${chatBox('left', head, quoteBox(quote))}
  </div>`;
}
