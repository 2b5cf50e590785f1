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

export class MTextBox {
  readonly element = document.createElement('div');
  readonly title: string;
  private readonly options: TextBoxOptions;
  private readonly input = document.createElement('input');
  private placeholder: Content;
  private error: Content | null = null;
  /** From the focus to the first key the placeholder makes room for the cursor. */
  private isWaiting = false;
  /** The last text that the box took: what has come in is found by comparing the next one with it. */
  private accepted = '';

  constructor(options: TextBoxOptions = {}, type: 'text' | 'tel' | 'password' = 'text') {
    const { title = '', upperCase, onFocus } = options;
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

    input.addEventListener('focus', () => {
      this.isWaiting = true;
      this.draw();
      onFocus?.();
    });
    input.addEventListener('blur', () => this.endWaiting());
    input.addEventListener('keyup', () => this.endWaiting());
    // Before iOS 16.4 `input` doesn't say whether a word is being composed, and up to Chromium 112 not what was pasted.
    let composes = false;
    let data: string | undefined;
    // Where the text that came in ends. The cursor doesn't tell: a tap elsewhere ends a word, too, and moves it.
    let end = 0;
    input.addEventListener('compositionstart', () => {
      composes = true;
    });
    input.addEventListener('beforeinput', (event) => {
      // Line breaks as the box shows them.
      data = event.data?.replace(/[\r\n]+$/, '').replace(/\r?\n/g, ' ');
    });
    input.addEventListener('input', (event) => {
      const { isComposing = composes, inputType } = event as InputEvent;
      // A text that was dragged in is still selected.
      end = input.selectionEnd ?? input.value.length;
      // A new value would break off the word that the keyboard is composing.
      // What isn't typed, as after a reload or by a password manager, is the whole text.
      if (!isComposing) this.accept(end, false, inputType ? data : input.value);
      this.onInput();
    });
    input.addEventListener('compositionend', () => {
      composes = false;
      this.accept(end, true);
      this.onInput();
    });
    this.draw();
  }

  getText(): string {
    return this.input.value;
  }

  /** Shows the text as it is. */
  setText(text: string | null): void {
    this.accepted = text ?? '';
    this.input.value = this.accepted;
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

  private onInput(): void {
    this.error = null;
    this.endWaiting();
    this.options.onInput?.();
  }

  /** `data` is what came in, unless it was a composed word. */
  private accept(end: number, isWord: boolean, data?: string): void {
    const { value, selectionEnd } = this.input;
    if (value === this.accepted) return;
    const [text, cursor] = this.fit(value, end, isWord, data);
    this.accepted = text;
    if (text === value) return;
    const at = selectionEnd === end ? cursor : selectionEnd;
    this.input.value = text;
    this.input.setSelectionRange(at, at);
  }

  /**
   * What the box takes of a new text, and where the cursor stands then. The browser's own `maxlength` would cut a number
   * before it has its format. What the app has put in may be longer than the limit: it can still be corrected.
   */
  private fit(value: string, end: number, isWord: boolean, data = ''): readonly [text: string, cursor: number] {
    const { accepted } = this;
    const { maxLength = Infinity, keepsEnd = 0, format } = this.options;
    const before = value.slice(0, end);
    const after = value.slice(end);
    const gone = accepted.slice(0, accepted.length - after.length);
    let start = 0;
    while (start < end && before[start] === gone[start]) start++;
    // Not every change names what came in. One that does may have replaced a text that began alike.
    const piece = data && before.endsWith(data) ? data : before.slice(start);
    // What is typed, or no number, stays where it came in.
    const stays = !format || piece.length < 2 || (isWord && piece.length <= (keepsEnd || Infinity));
    const limit = stays ? Math.max(maxLength, keepsEnd, accepted.length) : maxLength;
    const whole = this.format(value);
    if (!piece || whole.length <= limit) return [whole, whole === value ? end : this.format(before).length];
    if (stays) {
      const kept = StringUtil.cut(this.format(before), limit - after.length);
      return [this.format(kept + after), kept.length];
    }
    if (piece.length <= maxLength / 2) return [accepted, start];
    // A whole number takes the place of what stood there: half of each would be a third one.
    const text = this.shorten(this.format(piece));
    return [text, text.length];
  }

  private format(text: string): string {
    const { upperCase, format } = this.options;
    const cased = upperCase ? text.toUpperCase() : text;
    return format ? format(cased) : cased;
  }

  private shorten(text: string): string {
    const { maxLength = Infinity, keepsEnd } = this.options;
    if (text.length <= maxLength) return text;
    return keepsEnd ? text.slice(-keepsEnd) : StringUtil.cut(text, maxLength);
  }

  private endWaiting(): void {
    this.isWaiting = false;
    this.draw();
  }

  private draw(): void {
    const hasPlaceholder = !this.isWaiting && StringUtil.isEmpty(this.getText());
    // What WebKit shows when the user comes back from another page.
    if (this.input.type !== 'password') this.input.defaultValue = this.getText();
    this.input.ariaInvalid = String(this.error !== null);
    render(
      html`${this.input}
        <span class="fields_placeholder" ?hidden=${!hasPlaceholder}>${shown(this.placeholder)}</span>
        ${this.error === null ? nothing : html`<em role="alert">${shown(this.error)}</em>`}`,
      this.element,
    );
  }
}
