import './AccountFormView.css';
import { html } from 'lit-html';
import type { FormField } from '../core/ui/form/widgetListItem';

/** A form's row whose value can't be changed. */
export function fixedField(title: string, text: string): FormField {
  return { title, element: html`<span class="accountForm_fixed">${text}</span>` };
}
