import './samplePhoto.css';
import { html } from 'lit-html';

/** Shows how a photo is to be taken. */
export const samplePhoto = (caption: string, picture: string) =>
  html`<figure class="card samplePhoto">
    <figcaption>${caption}</figcaption>
    <img src=${picture} width="320" height="200" alt="" />
  </figure>`;
