import './selectItem.css';
import { html } from 'lit-html';
import { icon } from '../icons';

/**
 * A row of a card in which the user chooses one of a few things. The chosen one has a check mark:
 *
 *   html`<div class="card">${colours.map((colour) => selectItem(colour, colour === this.colour, () => this.choose(colour)))}</div>`
 */
export function selectItem(text: string, isSelected: boolean, onTap?: () => void) {
  return html`<button class="SelectItem" role="radio" aria-checked=${isSelected} ?disabled=${!onTap} @click=${onTap}>
    <span class="ellipsis">${text}</span>${icon.check}
  </button>`;
}
