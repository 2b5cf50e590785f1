import { ListPicker } from './ListPicker';
import { PickerBox } from './PickerBox';

type Item = readonly [text: string, value: string];

interface ListBoxOptions {
  readonly title: string;
  readonly items?: readonly Item[];
  /** After each closing of the picker by a button, cancelling included. */
  readonly onChange?: () => void;
}

/**
 * A choice from a list. Forms count on its way of filling: a list of several items stands on its
 * second one until it is set, so a list of plate types begins with the small car.
 */
export class MListBox extends PickerBox {
  selectedIndex = -1;
  private readonly items: Item[] = [];
  private readonly onChange: (() => void) | undefined;
  /** Kept as it was left: the wheel, too, and the items of the first opening. */
  private picker: ListPicker | undefined;

  constructor({ title, items = [], onChange }: ListBoxOptions) {
    super(title);
    for (const [text, value] of items) this.addItem(text, value);
    this.onChange = onChange;
    this.draw();
  }

  addItem(text: string, value: string): void {
    const isFirst = this.items.push([text, value]) === 1;
    this.setSelectedIndex(isFirst ? 0 : 1);
    if (isFirst) this.onChange?.();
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
    return this.getValue(this.selectedIndex);
  }

  getValue(index: number): string {
    return this.items[index]![1];
  }

  override showPicker(): void {
    // A picker that was built without items would never have any.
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

  protected override keptValue() {
    return this.items[this.selectedIndex]?.[1] ?? '';
  }

  protected override refill(kept: string) {
    this.selectValue(kept);
    this.onChange?.();
  }

  protected override shownText() {
    return this.items[this.selectedIndex]?.[0] ?? '';
  }
}
