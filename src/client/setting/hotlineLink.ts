import './hotlineLink.css';
import { html } from 'lit-html';
import { MobileConstants_ } from '../../settings';
import { MyNativeProxy } from '../core/MyNativeProxy';

const { hotline } = MobileConstants_;

/** The bureau's telephone number; a tap dials it, in a plain browser by the browser's own means. */
export const hotlineLink = html`<a class="hotlineLink" href="tel:${hotline}" @click=${dial}>${hotline}</a>`;

function dial(event: Event): void {
  if (MyNativeProxy.callPhoneNo(hotline)) event.preventDefault();
}
