import './notSupportedPanel.css';
import { html } from 'lit-html';
import { type Content, shown } from '../content';

/** Stands in place of a map that can't be drawn. */
export function notSupportedPanel(text: Content = '网络不给力,稍后再试试吧!') {
  return html`<div class="NotSupportedPanel"><i></i><p>${shown(text)}</p></div>`;
}
