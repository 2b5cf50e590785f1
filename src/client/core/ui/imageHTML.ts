import './imageHTML.css';
import { html } from 'lit-html';

/** A small picture of `images/2.0/core/` in front of a text. */
export const imageHTML = (image: string, text: string) =>
  html`<span class="ImageHTML"><img src="images/2.0/core/${image}.png" alt="" />${text}</span>`;
