import './segments.css';
import { html } from 'lit-html';
import type { Content } from '../content';

/**
 * Tabs inside a screen. They stay at the top while what they switch scrolls. A tap on the chosen one does nothing:
 *
 *   segments(['电子警察', '现场处罚'], this.tab, (tab) => this.showTab(tab))
 */
export function segments(labels: readonly Content[], selected: number, onSelect: (at: number) => void) {
  return html`<div class="segments_bar" role="tablist">
    ${labels.map(
      (label, at) =>
        html`<button role="tab" aria-selected=${at === selected} @click=${() => at !== selected && onSelect(at)}>
          <span class="ellipsis">${label}</span>
        </button>`,
    )}
  </div>`;
}
