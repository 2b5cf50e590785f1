import './etcPayPanel.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import type { EtcBill } from '../../shared/model/EtcBill';
import { yuan } from './amounts';

/** What a taxi owes for one year. `button` stands at its end. */
export function etcPayPanel(
  { year, amountDue, yearlyTicket, lateFee }: EtcBill,
  button: TemplateResult | typeof nothing = nothing,
) {
  return html`<div class="etcPayPanel">
    <p><span>欠费年份</span>${year}年</p>
    <p><span>应缴金额</span><b>${yuan(amountDue)}</b></p>
    ${button}
    <small>(年票金额${yuan(yearlyTicket)},滞纳金${yuan(lateFee)})</small>
  </div>`;
}
