import './dayFigure.css';
import { html, nothing } from 'lit-html';

/** A count of days as the large number of a card. */
export function dayFigure(caption: string, days: number | null, end: unknown = nothing) {
  return html`<p class="dayFigure"><span>${caption}</span><span><b>${days ?? '--'}</b>天${end}</span></p>`;
}
