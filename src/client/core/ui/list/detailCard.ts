import './detailCard.css';
import { html, nothing } from 'lit-html';
import { type Content, shown } from '../content';
import { sectionTitle } from './sectionTitle';

/** A plain card of labels and their values, a line for each. */
export function detailCard(lines: Iterable<readonly [label: string, value: Content | null]>, caption?: string) {
  return html`${caption ? sectionTitle(caption) : nothing}
    <dl class="card detailCard">
      ${[...lines].map(([label, value]) => html`<div><dt>${label}</dt><dd>${shown(value)}</dd></div>`)}
    </dl>`;
}
