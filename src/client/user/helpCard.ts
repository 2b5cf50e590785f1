import './helpCard.css';
import { html } from 'lit-html';
import { type Content, shown } from '../core/ui/content';
import { icon } from './icons';

/** A question that the user may have, with its answer. */
export function helpCard(question: string, answer: Content) {
  return html`<section class="card helpCard">
    <h2>${icon.infoCircle}${question}</h2>
    <p>${shown(answer)}</p>
  </section>`;
}
