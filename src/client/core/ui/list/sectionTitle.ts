import './sectionTitle.css';
import { html, nothing, type TemplateResult } from 'lit-html';

interface Sides {
  readonly picture?: string;
  /** A remark or buttons at the line's end. */
  readonly end?: TemplateResult | string | typeof nothing;
}

/** Stands above a card and says what it holds. */
export function sectionTitle(text: string, { picture, end }: Sides = {}) {
  return html`<div class="sectionTitle">
    ${picture ? html`<img src=${picture} width="20" height="20" alt="" />` : nothing}
    <h2 class="ellipsis">${text}</h2>
    ${end}
  </div>`;
}
