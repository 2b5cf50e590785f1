import './fields.css';
import './MTextBox.css';
import { html, nothing, render } from 'lit-html';
import { StringUtil } from '../../util/StringUtil';
import { type Content, shown } from '../content';

export interface TextBoxOptions {
  /** The row's label; without a placeholder the box asks for it: "请输入…". */
  readonly title?: string;
  readonly placeholder?: Content;
  /** Counts what `format` adds, too. */
  readonly maxLength?: number;
  /** Of a longer text only so many last characters stay: those that the box asks for. */
  readonly keepsEnd?: number;
  /** Shown and kept in capitals. */
  readonly upperCase?: boolean;
  /** Turns what was typed into the text to keep. */
  readonly format?: (text: string) => string;
  /** After each change that the user makes: by key, paste or voice. */
  readonly onInput?: () => void;
  readonly onFocus?: () => void;
}

/** A line of text. */
export class MTextBox {
  readonly element = document.createElement('div');
  readonly title: string;
  private readonly options: TextBoxOptions;
  private readonly input = document.createElement('input');
  private placeholder: Content;
  private error: Content | null = null;
  /** From the focus to the first key the placeholder makes room for the cursor. */
  private isWaiting = false;
  /** What has just come in one piece: by a paste, or as the keyboard offered it. */
  private piece = '';

  constructor(options: TextBoxOptions = {}, type: 'text' | 'tel' | 'password' = 'text') {
    const { title = '', maxLength, upperCase, onFocus } = options;
    this.options = options;
    this.title = title;
    this.placeholder = options.placeholder ?? (title && `请输入${title.split('-')[0]}`);
    this.element.className = 'MTextBox';
    const { input } = this;
    input.type = type;
    input.ariaLabel = title;
    input.autocomplete = 'off';
    input.spellcheck = false;
    input.autocapitalize = upperCase ? 'characters' : 'off';
    if (upperCase) input.style.textTransform = 'uppercase';
    if (maxLength) input.maxLength = maxLength;
    // Numbers are often copied in groups, or offered so by the keyboard: they are cut only once they have their format.
    input.addEventListener('beforeinput', ({ data, inputType }) => {
      this.piece = inputType !== 'insertCompositionText' && data && data.length > 1 ? data : '';
      if (this.piece) input.removeAttribute('maxlength');
    });

    input.addEventListener('focus', () => {
      this.isWaiting = true;
      this.draw();
      onFocus?.();
    });
    input.addEventListener('blur', () => this.endWaiting());
    input.addEventListener('keyup', () => this.endWaiting());
    input.addEventListener('input', (event) => this.onInput((event as InputEvent).isComposing));
    input.addEventListener('compositionend', () => this.onInput(false));
    this.draw();
  }

  getText(): string {
    return this.input.value;
  }

  /** Shows the text as it is. */
  setText(text: string | null): void {
    this.input.value = text ?? '';
    this.error = null;
    this.draw();
  }

  /** Shows the text as if it had been typed. */
  setValue(text: string | null): void {
    this.setText(this.shorten(this.format(text ?? '')));
  }

  setPlaceholder(placeholder: Content): void {
    this.placeholder = placeholder;
    this.draw();
  }

  /** Says below the box what is wrong, until the text changes. */
  setError(error: Content | null): void {
    this.error = error;
    this.draw();
  }

  setFocus(): void {
    this.input.focus();
  }

  private onInput(isComposing: boolean): void {
    this.error = null;
    // A new value would break off the word that the keyboard is composing.
    if (!isComposing) this.keepFormat();
    this.endWaiting();
    this.options.onInput?.();
  }

  private keepFormat(): void {
    const { value, selectionStart } = this.input;
    const { maxLength = Infinity, format } = this.options;
    const whole = this.format(value);
    // A number that has no room beside what stood there takes its place: half of each would be a third one.
    const isReplaced = format && this.piece && whole.length > maxLength;
    const text = this.shorten(isReplaced ? this.format(this.piece) : whole);
    // Autofill doesn't announce what it puts in.
    this.piece = '';
    if (maxLength < Infinity) this.input.maxLength = maxLength;
    if (text === value) return;
    const cursor = this.format(value.slice(0, selectionStart ?? value.length)).length;
    this.input.value = text;
    this.input.setSelectionRange(cursor, cursor);
  }

  private format(text: string): string {
    const { upperCase, format } = this.options;
    const cased = upperCase ? text.toUpperCase() : text;
    return format ? format(cased) : cased;
  }

  private shorten(text: string): string {
    const { maxLength = Infinity, keepsEnd } = this.options;
    if (text.length <= maxLength) return text;
    return keepsEnd ? text.slice(-keepsEnd) : text.slice(0, maxLength);
  }

  private endWaiting(): void {
    this.isWaiting = false;
    this.draw();
  }

  private draw(): void {
    const hasPlaceholder = !this.isWaiting && StringUtil.isEmpty(this.getText());
    this.input.ariaInvalid = String(this.error !== null);
    render(
      html`${this.input}
        <span class="fields_placeholder" ?hidden=${!hasPlaceholder}>${shown(this.placeholder)}</span>
        ${this.error === null ? nothing : html`<em role="alert">${shown(this.error)}</em>`}`,
      this.element,
    );
  }
}
