import './footBar.css';
import { html, type TemplateResult } from 'lit-html';

/** A screen's `footer` for its main button, and for what belongs to that. */
export const footBar = (content: TemplateResult) => html`<footer class="footBar">${content}</footer>`;

/** A screen's `footer` of flat buttons that share its width. */
export const footKeys = (buttons: TemplateResult | readonly TemplateResult[]) =>
  html`<footer class="footBar_keys">${buttons}</footer>`;
