import './fields.css';
import './widgetListItem.css';
import { html, nothing } from 'lit-html';
import { icon } from '../icons';

/** What a row of a form holds: any of the boxes, or a screen's own. */
export interface FormField {
  /** The row's label; of "a-b" the "b" stands before the value, as a plate's province does. */
  readonly title: string;
  /** An element, or a template. */
  readonly element: unknown;
}

/**
 * A labelled row of a form. Rows stand in a card; what belongs to the row stands at its end:
 *
 *   html`<div class="card">
 *     ${widgetListItem(this.phone)}
 *     ${widgetListItem(this.code, this.codeButton.element)}
 *   </div>`
 */
export function widgetListItem(field: FormField, end: unknown = nothing) {
  return formRow(labelOf(field.title), field, end);
}

/** The question mark at the end of a row, for a number that is hard to find on its paper. */
export function hintIcon(onTap: () => void) {
  return html`<button class="hint" aria-label="说明" @click=${onTap}>${icon.helpCircle}</button>`;
}

export function labelOf(title: string, end = ''): string {
  const [first, second] = title.split('-');
  return second ? `${first}：` : first && first + end;
}

export function formRow(label: string, { title, element }: FormField, end: unknown = nothing) {
  const [, prefix] = title.split('-');
  const start = prefix ? html`<span class="prefix">${prefix}</span>` : nothing;
  return html`<div class="WidgetListItem">
    <span class="label" tabindex="-1" @click=${useControl}>${label}</span>${start}${element}${end}
  </div>`;
}

/** A tap on the label is meant for what it names. The label takes the focus first, or a keyboard's ring would show. */
function useControl({ currentTarget }: Event): void {
  const row = (currentTarget as HTMLElement).parentElement!;
  const input = row.querySelector('input');
  if (input) input.focus();
  else row.querySelector('button')?.click();
}
