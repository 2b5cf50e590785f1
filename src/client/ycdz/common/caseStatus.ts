import './caseStatus.css';
import { html } from 'lit-html';
import { YcdzUtil } from './YcdzUtil';

/** A case's state in a colour that tells whether it waits, needs the user, is decided or is closed. */
export function caseStatus(code: string | null, text = YcdzUtil.statusText(code)) {
  return html`<b class="caseStatus" data-code=${code ?? ''}>${text}</b>`;
}
