import './editWidgetList.css';
import { html, type TemplateResult } from 'lit-html';
import { MyNativeProxy } from '../../MyNativeProxy';
import { InputMirrorPanel } from './InputMirrorPanel';
import { type FormField, formRow, labelOf } from './widgetListItem';

/** Rows from here on may lie under the keyboard. */
const firstMirroredRow = 3;
let nextInput: HTMLInputElement | undefined;

/** The phone's shell calls it when the page may take the focus. */
Object.assign(globalThis, { focusSelected: () => nextInput?.focus() });

/**
 * A card of rows with labels such as "驾驶证号：". A template makes a row without a label:
 *
 *   editWidgetList(this.plate, this.type, html`<p>…</p>`, this.isCollected && this.vin)
 *
 * A row's own plain `<input>` gets what text boxes do without: Enter asks the phone's shell for the
 * keyboard of the next one, and those that the keyboard may cover are mirrored at the top.
 */
export function editWidgetList(...rows: readonly (FormField | TemplateResult | false)[]) {
  return html`<div class="card EditWidgetList" @keydown=${onKey} @focusin=${mirror} @input=${mirror}>
    ${rows.map((row) => (row && 'element' in row ? formRow(labelOf(row.title, '：'), row) : row || ''))}
  </div>`;
}

function inputsOf(list: EventTarget | null): HTMLInputElement[] {
  return [...(list as HTMLElement).querySelectorAll<HTMLInputElement>(':scope > .WidgetListItem > input')];
}

function onKey({ key, isComposing, target, currentTarget }: KeyboardEvent): void {
  const inputs = inputsOf(currentTarget);
  const at = inputs.indexOf(target as HTMLInputElement);
  if (key !== 'Enter' || isComposing || at < 0) return;
  inputs[at]!.blur();
  InputMirrorPanel.hide();
  nextInput = inputs[at + 1];
  // Without a shell nobody calls back.
  if (nextInput && !MyNativeProxy.requestFocus()) nextInput.focus();
}

function mirror({ type, target, currentTarget }: Event): void {
  // The user may have put it away.
  if (type === 'input' && !InputMirrorPanel.isShown) return;
  const input = inputsOf(currentTarget).find((other) => other === target);
  const row = input?.parentElement;
  if (!input || !row) return;
  const position = [...row.parentElement!.children].indexOf(row);
  if (position < firstMirroredRow && input.name !== 'email') return;
  InputMirrorPanel.show(row.querySelector('.label')!.textContent, input.value);
}
