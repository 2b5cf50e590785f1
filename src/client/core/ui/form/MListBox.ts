import { ListPicker } from './ListPicker';
import { PickerBox } from './PickerBox';

type Item = readonly [text: string, value: string];

interface ListBoxOptions {
  readonly title: string;
  /** Texts with their values. */
  readonly items?: readonly Item[];
  /** After each closing of the picker by a button, cancelling included. */
  readonly onChange?: () => void;
}

/**
 * A choice from a list. Forms count on where it starts: a list of several items stands on its
 * second one until it is set, so a list of plate types begins with the small car.
 */
export class MListBox extends PickerBox {
  selectedIndex: number;
  private readonly items: readonly Item[];
  private readonly onChange: (() => void) | undefined;
  /** Kept with its wheel as it was left. */
  private picker: ListPicker | undefined;

  constructor({ title, items = [], onChange }: ListBoxOptions) {
    super(title);
    this.items = items;
    this.selectedIndex = Math.min(1, items.length - 1);
    this.onChange = onChange;
    this.draw();
  }

  setSelectedIndex(index: number): void {
    this.selectedIndex = index;
    this.draw();
  }

  /** Leaves the selection as it is when no item has the value. */
  selectValue(value: string | null): void {
    const index = this.items.findIndex((item) => item[1] === value);
    if (index >= 0) this.setSelectedIndex(index);
  }

  getSelectedValue(): string {
    return this.items[this.selectedIndex]![1];
  }

  override showPicker(): void {
    if (this.items.length) super.showPicker();
  }

  protected override createSheet() {
    this.picker ??= new ListPicker({
      title: this.title,
      texts: this.items.map(([text]) => text),
      selectedIndex: this.selectedIndex,
      onPickerClosed: (index = this.selectedIndex) => {
        this.hidePicker();
        this.setSelectedIndex(index);
        this.onChange?.();
      },
    });
    return this.picker.sheet;
  }

  protected override shownText() {
    return this.items[this.selectedIndex]?.[0] ?? '';
  }
}
