import './traffRecordView.css';
import { html, nothing } from 'lit-html';
import { icon } from '../../core/ui/icons';

export interface TraffRecordRow {
  readonly time?: string | null;
  readonly place: string | null;
  readonly behaviour?: string | null;
  /** What it costs. */
  readonly summary?: string | null;
  readonly isOwed?: boolean;
  /** It can't be handled in the app. */
  readonly isGrey?: boolean;
  /** Down for a row that unfolds, to the right for one that leads to a screen. */
  readonly arrow?: 'chevronDown' | 'chevronRight';
  readonly onTap: () => void;
}

const longestTime = 20;

/** A violation as a card in a list. */
export function traffRecordView({ time, place, behaviour, summary, isOwed, isGrey, arrow, onTap }: TraffRecordRow) {
  const line = (time ?? '').replaceAll('\n', '');
  return html`<button class="traffRecordView ${isGrey ? 'grey' : ''}" @click=${onTap}>
    <span class="lines">
      ${line ? html`<time>${line.length < longestTime ? line : `${line.slice(0, longestTime)}...`}</time>` : nothing}
      <b class="ellipsis">${place}</b>
      ${behaviour ? html`<span class="ellipsis">${behaviour}</span>` : nothing}
      ${summary ? html`<strong class=${isOwed ? 'owed' : ''}>${summary}</strong>` : nothing}
    </span>
    ${arrow ? icon[arrow] : nothing}
  </button>`;
}
