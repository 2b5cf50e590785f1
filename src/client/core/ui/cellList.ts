import './cellList.css';
import { html } from 'lit-html';
import { icon } from './icons';

/** Short texts in a card, each of which leads on. */
export function cellList(cells: readonly (readonly [text: string, onTap: () => void])[]) {
  return html`<div class="card CellList">
    ${cells.map(([text, onTap]) => html`<button @click=${onTap}><span class="ellipsis">${text}</span>${icon.chevronRight}</button>`)}
  </div>`;
}
