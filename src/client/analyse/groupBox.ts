import './groupBox.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import { shown } from '../core/ui/content';

/** Stands above a list and says what it is about. */
export function groupBox(name: string, explanation: string | null, link: TemplateResult | typeof nothing = nothing) {
  return html`<div class="groupBox">
    <h2><span>${name}</span>${link}</h2>
    <p>${shown(explanation)}</p>
  </div>`;
}
