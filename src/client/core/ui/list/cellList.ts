import './cellList.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import { icon } from '../icons';

type Cell = readonly [text: string, onTap: () => void, end?: TemplateResult];

/** Short texts in a card, each of which leads on. `end` stands before the arrow: a badge, a figure. */
export function cellList(cells: readonly Cell[]) {
  const row = ([text, onTap, end]: Cell) =>
    html`<button @click=${onTap}><span class="ellipsis">${text}</span>${end ?? nothing}${icon.chevronRight}</button>`;
  return html`<div class="card CellList">${cells.map(row)}</div>`;
}
