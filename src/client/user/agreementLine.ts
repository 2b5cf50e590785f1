import './AccountFormView.css';
import { html } from 'lit-html';

/** The box that the user ticks to agree, and the way to the text. */
export function agreementLine(title: string, isAgreed: boolean, toggle: () => void, open: () => void) {
  return html`<p class="accountForm_agreement">
    <button role="checkbox" aria-checked=${isAgreed} @click=${toggle}>
      <img src="images/core/agree${isAgreed ? 'A' : 'B'}.png" width="18" height="18" alt="" />我已阅读并同意
    </button>
    <button class="link" @click=${open}>《${title}》</button>
  </p>`;
}
