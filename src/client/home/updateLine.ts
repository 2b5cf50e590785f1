import './updateLine.css';
import { html } from 'lit-html';

/** Says above a list from when it is. */
export const updateLine = (time: string) => html`<div class="updateLine">更新：${time}</div>`;
