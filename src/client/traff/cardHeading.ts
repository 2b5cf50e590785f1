import './cardHeading.css';
import { html } from 'lit-html';

/** The first row of a card: what it asks for. */
export function cardHeading(picture: 'driverLicense' | 'BankCard', text: string) {
  return html`<h2 class="cardHeading">
    <img src="images/traff/violation/${picture}.png" width="24" height="24" alt="" />${text}
  </h2>`;
}
