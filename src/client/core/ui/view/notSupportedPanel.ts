import './notSupportedPanel.css';
import { html } from 'lit-html';

/** Stands in place of a map that can't be drawn. */
export function notSupportedPanel(retry: () => void) {
  return html`<div class="NotSupportedPanel">
    <i></i>
    <p>网络不给力,稍后再试试吧!</p>
    <button class="secondary" @click=${retry}>重试</button>
  </div>`;
}
