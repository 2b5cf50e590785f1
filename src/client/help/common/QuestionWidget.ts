import './QuestionWidget.css';
import { html, nothing, render } from 'lit-html';
import { type Content, shown } from '../../core/ui/content';
import { icon } from '../../core/ui/icons';
import { sectionTitle } from '../../core/ui/list/sectionTitle';

interface QuestionOptions {
  /** Shows the whole question also while it is closed. */
  readonly wraps?: boolean;
  /** A tap on the answer closes it, too. */
  readonly closesAnywhere?: boolean;
  /** After each tap that has opened or closed it. */
  readonly onTap?: (widget: QuestionWidget) => void;
}

/** A row that unfolds: a question with its answer, an office with its hours. Rows stand in a `questionList`. */
export class QuestionWidget {
  readonly element = document.createElement('div');
  isOpen = false;
  private readonly question: Content;
  private readonly answer: () => Content;
  private readonly options: QuestionOptions;

  /** The answer is made when it is opened: its pictures cost nothing before. */
  constructor(question: Content, answer: () => Content, options: QuestionOptions = {}) {
    this.question = question;
    this.answer = answer;
    this.options = options;
    this.element.className = 'QuestionWidget';
    this.draw();
  }

  close(): void {
    this.isOpen = false;
    this.draw();
  }

  private draw(): void {
    const { isOpen, options } = this;
    const onAnswerTap = ({ target }: Event) => {
      if (options.closesAnywhere && !(target as Element).closest('a[href]')) this.toggle();
    };
    render(
      html`<button aria-expanded=${isOpen} @click=${() => this.toggle()}>
          <span class=${isOpen || options.wraps ? '' : 'ellipsis'}>${shown(this.question)}</span>${icon.chevronDown}
        </button>
        ${isOpen ? html`<div class="answer selectable" @click=${onAnswerTap}>${shown(this.answer())}</div>` : nothing}`,
      this.element,
    );
  }

  private toggle(): void {
    this.isOpen = !this.isOpen;
    this.draw();
    this.options.onTap?.(this);
    if (this.isOpen) this.element.scrollIntoView({ block: 'nearest', behavior: 'smooth' });
  }
}

export const questionList = (widgets: readonly QuestionWidget[], caption?: string) =>
  html`${caption ? sectionTitle(caption) : nothing}
    <div class="card QuestionWidget_list">${widgets.map(({ element }) => element)}</div>`;
