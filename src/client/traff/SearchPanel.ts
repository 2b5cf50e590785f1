/*
 * Keeps a small search form in an element of its own, which the owner places on its page. The
 * search callback gets no text, so the owner reads it from the text box. Each input draws the form
 * again, which shows the clearing cross while there is text.
 */
import './SearchPanel.css';
import { html, nothing, render } from 'lit-html';
import { MTextBox } from '../core/ui/form/MTextBox';
import { icon } from '../core/ui/icons';
import { StringUtil } from '../core/util/StringUtil';

interface SearchPanelOptions {
  readonly maxLength?: number;
  readonly onSearch: () => void;
}

/** A line that looks up a violation code. */
export class SearchPanel {
  readonly element = document.createElement('form');
  readonly textBox: MTextBox;

  constructor({ maxLength, onSearch }: SearchPanelOptions) {
    this.textBox = new MTextBox({
      title: '违法代码',
      placeholder: '输入违法代码',
      maxLength,
      onInput: () => this.draw(),
    });
    this.element.className = 'SearchPanel';
    // Both the button and the enter key submit the form. Without preventDefault the browser would
    // load the page anew.
    this.element.addEventListener('submit', (event) => {
      event.preventDefault();
      onSearch();
    });
    this.draw();
  }

  private clear(): void {
    this.textBox.setText('');
    this.textBox.setFocus();
    this.draw();
  }

  private draw(): void {
    // The type matters: a button without one would submit the form and start a search.
    const clear = html`<button type="button" class="searchPanel_del" aria-label="清除" @click=${() => this.clear()}>
      ${icon.close}
    </button>`;
    render(
      html`<div class="searchPanel_textBox">
          ${icon.search}${this.textBox.element}${StringUtil.isEmpty(this.textBox.getText()) ? nothing : clear}
        </div>
        <button class="searchPanel_button">查询</button>`,
      this.element,
    );
  }
}
