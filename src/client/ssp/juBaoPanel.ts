/*
 * Builds the panel of one record from its time, state, `carNum` and `rname`, with an optional line
 * of detail. The photos are buttons that open the same address in a dialog; they are left out
 * while the address of the images is unknown.
 */
import './juBaoPanel.css';
import { html, nothing } from 'lit-html';
import type { Ssprecord } from '../../shared/model/ssp/Ssprecord';
import { PhotoMessageDialog } from '../core/ui/dialog/specialDialogs';
import { photoLabels } from './report';

/** A report with its state and its three photos. */
export function juBaoPanel(record: Ssprecord, imageBase: string | null) {
  const { text, colour, detail } = record.state();
  const photo = (id: number | null, at: number) => {
    const address = `${imageBase}/getrecordimage?src=${id ?? ''}`;
    return html`<button aria-label=${photoLabels[at]!} @click=${() => PhotoMessageDialog.show(address)}>
      <img src=${address} loading="lazy" alt="" />
    </button>`;
  };
  // The order has to match `photoLabels`, which names each button by its index.
  const photos = [record.photoid1, record.photoid2, record.photoid3];
  return html`<article class="card juBaoPanel">
    <header><time>${record.gatherTime?.slice(0, 16)}</time><b style="color: ${colour ?? 'inherit'}">${text}</b></header>
    ${detail ? html`<p class="reason">${detail}</p>` : nothing}
    <p><b>${record.carNum} :</b> ${record.rname}</p>
    ${imageBase === null ? nothing : html`<div class="photos">${photos.map(photo)}</div>`}
  </article>`;
}
