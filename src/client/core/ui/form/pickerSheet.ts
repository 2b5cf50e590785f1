/*
 * Lays out a picker's buttons and wheels as one template. It holds no state: the caller passes the
 * handlers and reads the wheels itself, whose live elements are placed here.
 */
import './pickerSheet.css';
import { html, nothing } from 'lit-html';
import type { Wheel } from './Wheel';

interface SheetButtons {
  readonly onCancel: () => void;
  /**
   * May be `false`, so a caller can write `canClear && handler`; without a handler the button is
   * left out.
   */
  readonly onClear?: (() => void) | false;
  readonly onDone: () => void;
  readonly doneText?: string;
}

/** What all pickers look like: their buttons above, their wheels side by side below. */
export function pickerSheet(title: string, buttons: SheetButtons, ...wheels: readonly Wheel[]) {
  const { onCancel, onClear, onDone, doneText = '完成' } = buttons;
  return html`<div class="pickerSheet">
    <div class="pickerSheet_top">
      <div>
        <button @click=${onCancel}>取消</button>
        ${onClear ? html`<button @click=${onClear}>清除</button>` : nothing}
      </div>
      <b class="ellipsis">${title}</b>
      <button class="ok" @click=${onDone}>${doneText}</button>
    </div>
    <div class="pickerSheet_wheels">${wheels.map(({ element }) => element)}</div>
  </div>`;
}

/**
 * Pads but never cuts: 5 gives "05", 2024 stays "2024".
 */
export const twoDigits = (value: number) => String(value).padStart(2, '0');
