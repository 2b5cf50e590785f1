import './figureHead.css';
import { html, nothing } from 'lit-html';
import type { Content } from '../core/ui/content';

const figures = { vehicle: 'images/traff/jdc/figure.png', licence: 'images/traff/jsz/figure.png' };

/** Says which vehicle or licence a card is about. `end` stands at its right edge. */
export function figureHead(figure: keyof typeof figures, name: Content, line: Content, end: unknown = nothing) {
  return html`<div class="figureHead">
    <img src=${figures[figure]} width="50" height="44" alt="" />
    <span class="texts"><b>${name}</b><small>${line}</small></span>
    ${end}
  </div>`;
}

/** Stands behind the plate of a vehicle that belongs to the user's licence. */
export const ownMark = html`<img src=${figures.licence} width="25" height="22" alt="本人车辆" />`;

/** A key at the head's end. */
export function headKey(name: string, picture: unknown, onTap: () => void) {
  return html`<button class="figureHead_key" aria-label=${name} @click=${onTap}>${picture}</button>`;
}
