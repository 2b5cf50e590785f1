import './stepBar.css';
import { html } from 'lit-html';
import { icon } from '../icons';

/** Shows at the foot of a form how far the user has come; `current` counts from 1; the first `reached` steps are marked. */
export function stepBar(names: readonly string[], current: number, reached = current) {
  const step = (name: string, at: number) => html`<li
    class=${at < reached ? 'reached' : ''}
    aria-current=${at === current - 1 ? 'step' : 'false'}
  >
    <i>${at < current - 1 ? icon.check : at + 1}</i>${name}
  </li>`;
  return html`<ol class="stepBar">${names.map(step)}</ol>`;
}
