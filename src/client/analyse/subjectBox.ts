import './subjectBox.css';
import { html, nothing, type TemplateResult } from 'lit-html';

/** Names the vehicle or licence that a screen is about. */
export function subjectBox(
  tile: 'jdc' | 'jsy',
  name: string | null,
  note: string,
  end: TemplateResult | typeof nothing = nothing,
) {
  return html`<div class="subjectBox">
    <img src="images/tile/${tile}-analyse.png" width="52" height="48" alt="" />
    <h2>${name}<small>${note}</small></h2>
    ${end}
  </div>`;
}
