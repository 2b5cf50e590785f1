import { html } from 'lit-html';

/** An icon for a screen's own markup: `${icon.search}`. The text's colour is its own; CSS may give another size. */
export const drawIcon = (path: string) =>
  html`<svg class="icon" width="24" height="24" viewBox="0 0 24 24" fill="none" stroke="currentColor" stroke-width="1.75" stroke-linecap="round" stroke-linejoin="round" aria-hidden="true"><path d=${path} /></svg>`;
