import './fields.css';
import './PickerBox.css';
import { html, render, type TemplateResult } from 'lit-html';
import { MPopinDialog } from '../dialog/MPopinDialog';
import { icon } from '../icons';
import { closeKeyboard } from '../view/closeKeyboard';

/** Only the picker's own buttons and the back key close it. */
class PickerDialog extends MPopinDialog {
  override hideOnBackgroundClick = false;
  private readonly onHide: () => void;

  constructor(onHide: () => void) {
    super();
    this.onHide = onHide;
  }

  override show(sheet: TemplateResult): this {
    super.show(sheet);
    this.element.querySelector<HTMLElement>('.Wheel')?.focus({ preventScroll: true });
    return this;
  }

  override hide(): this {
    super.hide();
    this.onHide();
    return this;
  }
}

/** A field that shows its value and opens a picker at the foot of the page. */
export abstract class PickerBox {
  readonly element = document.createElement('div');
  readonly title: string;
  isOpen = false;
  private readonly placeholder: string;
  private readonly dialog = new PickerDialog(() => this.onHide());

  constructor(title: string, placeholder = '') {
    this.title = title;
    this.placeholder = placeholder;
    this.element.className = 'PickerBox';
  }

  showPicker(): void {
    closeKeyboard();
    // The picker must not cover its own field.
    this.element.scrollIntoView({ block: 'nearest', behavior: 'smooth' });
    this.dialog.show(this.createSheet());
    this.isOpen = true;
    this.draw();
  }

  hidePicker(): void {
    this.dialog.hide();
  }

  protected abstract createSheet(): TemplateResult;

  /** What a form keeps of the field over a reload. */
  protected abstract keptValue(): string;

  /** Takes what was kept, as if it had been picked. */
  protected abstract refill(kept: string): void;

  /** Empty shows the placeholder. */
  protected abstract shownText(): string;

  protected draw(): void {
    const text = this.shownText();
    render(
      html`<button
        aria-haspopup="dialog"
        aria-expanded=${this.isOpen}
        aria-label=${`${this.title} ${text}`}
        name=${this.title}
        value=${this.keptValue()}
        @refill=${({ detail }: CustomEvent<string>) => this.refill(detail)}
        @click=${() => this.showPicker()}
      >
        <span class=${text ? '' : 'fields_placeholder'}>${text || this.placeholder}</span>${icon.chevronDown}
      </button>`,
      this.element,
    );
  }

  private onHide(): void {
    if (!this.isOpen) return;
    this.isOpen = false;
    this.draw();
    this.element.querySelector('button')?.focus({ preventScroll: true });
  }
}
