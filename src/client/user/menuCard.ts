import './menuCard.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import { icon } from './icons';

export interface MenuRow {
  readonly text: string;
  readonly icon?: TemplateResult;
  /** What is set now. */
  readonly tip?: TemplateResult | string | null | undefined;
  /** Without it the row only informs. */
  readonly onTap?: () => void;
}

/** Rows that belong together; nothing without any. */
export function menuCard(rows: readonly MenuRow[]) {
  return rows.length ? html`<div class="card flush menuCard">${rows.map(menuRow)}</div>` : nothing;
}

function menuRow({ text, icon: symbol, tip, onTap }: MenuRow) {
  const line = html`${symbol ? html`<i>${symbol}</i>` : nothing}<b class="ellipsis">${text}</b><span class="ellipsis">${tip}</span>`;
  return onTap ? html`<button @click=${onTap}>${line}${icon.chevronRight}</button>` : html`<div>${line}</div>`;
}
