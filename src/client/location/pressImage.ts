import './pressImage.css';
import { html } from 'lit-html';

/** A button's picture, and the one that it shows under the finger. */
export function pressImage(normal: string, pressed: string, size: number) {
  return [normal, pressed].map(
    (src) => html`<img class="pressImage" src=${src} width=${size} height=${size} alt="" />`,
  );
}
