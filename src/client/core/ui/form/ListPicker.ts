import type { TemplateResult } from 'lit-html';
import { pickerSheet } from './pickerSheet';
import { Wheel } from './Wheel';

interface ListPickerOptions {
  readonly title: string;
  /** Those of this moment: what is added later isn't on the wheel. */
  readonly texts: readonly string[];
  readonly selectedIndex: number;
  /** Hears of each button: cancelling gives nothing. */
  readonly onPickerClosed: (index?: number) => void;
}

/** One of a list's options. */
export class ListPicker {
  readonly sheet: TemplateResult;

  constructor({ title, texts, selectedIndex, onPickerClosed }: ListPickerOptions) {
    const wheel = new Wheel({ label: title, min: 0, max: texts.length - 1, text: (index) => texts[index]! });
    wheel.value = selectedIndex;
    const buttons = { onCancel: () => onPickerClosed(), onDone: () => onPickerClosed(wheel.value) };
    this.sheet = pickerSheet(title, buttons, wheel);
  }
}
