import './updateLine.css';
import { html } from 'lit-html';

/** Says above a list when its entries were fetched. */
export const updateLine = (time: string) => html`<div class="updateLine">更新：${time}</div>`;
