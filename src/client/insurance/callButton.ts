/*
 * Draws a square phone button that dials the given number, or nothing when the number is null or
 * empty.
 */
import { html, nothing } from 'lit-html';
import { dial } from '../core/ui/dial';

/** Rings an account manager. */
export function callButton(phoneNo: string | null, size: number) {
  if (!phoneNo) return nothing;
  return html`<button aria-label="拨打电话" @click=${() => dial(phoneNo)}>
    <img src="images/2.0/bx/ph01.png" width=${size} height=${size} alt="" />
  </button>`;
}
