import './formNote.css';
import { html } from 'lit-html';
import { shown } from '../content';

/** What a form is for, in small letters below it. */
export function formNote(text: string) {
  return html`<p class="formNote">${shown(text)}</p>`;
}
