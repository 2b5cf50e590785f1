import './AccountFormView.css';
import { html } from 'lit-html';
import { tickBox } from '../core/ui/form/tickBox';

/** The box that the user ticks to agree, and the way to the text. */
export function agreementLine(title: string, isAgreed: boolean, toggle: () => void, open: () => void) {
  return html`<p class="accountForm_agreement">
    ${tickBox('我已阅读并同意', isAgreed, toggle)}
    <button class="link" @click=${open}>《${title}》</button>
  </p>`;
}
