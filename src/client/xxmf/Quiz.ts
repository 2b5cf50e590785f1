/*
 * Runs a quiz as a small state machine. The status goes from open to chosen with select, then to
 * right, wrong or passed with judge, and askNext opens the next question. Status, question and
 * selection are there to be read by whoever draws them.
 */
import { AnswerStatus } from '../../shared/_enum/AnswerStatus';
import type { MultipleChoiceQuestion, Option } from '../../shared/model/MultipleChoiceQuestion';
import type { Mark } from './optionPanel';

const { 未选择: open, 已选择: chosen, 答对: right, 答错: wrong, 下一步: passed } = AnswerStatus;

const rightAnswersToPass = 3;

/** Asks in a random order until enough answers were right. A wrong one costs nothing. */
export class Quiz {
  status = open;
  question: MultipleChoiceQuestion | undefined;
  selected: Option | undefined;
  private readonly questions: readonly MultipleChoiceQuestion[];
  /** No question comes twice before all have come once. */
  private readonly remaining: MultipleChoiceQuestion[] = [];
  private rightAnswers = 0;

  constructor(questions: readonly MultipleChoiceQuestion[]) {
    this.questions = questions;
    this.askNext();
  }

  select(option: Option): void {
    // Once judged, the choice stands until askNext.
    if (this.isJudged) return;
    this.selected = option;
    this.status = chosen;
  }

  /**
   * The count rises before it is compared: the first and second right answers give `right`, the
   * third gives `passed`.
   */
  judge(): void {
    if (this.selected?.key !== this.question?.answer) this.status = wrong;
    else this.status = ++this.rightAnswers < rightAnswersToPass ? right : passed;
  }

  askNext(): void {
    const { remaining } = this;
    if (!remaining.length) remaining.push(...this.questions);
    // The drawn question leaves the pool. With no questions at all this is undefined.
    [this.question] = remaining.splice(Math.floor(Math.random() * remaining.length), 1);
    this.selected = undefined;
    this.status = open;
  }

  /**
   * After a wrong choice two options are marked: the right one, and the chosen one, which is
   * compared by identity.
   */
  markOf(option: Option): Mark {
    if (!this.isJudged) return null;
    if (option.key === this.question?.answer) return 'right';
    return option === this.selected ? 'wrong' : null;
  }

  private get isJudged(): boolean {
    return this.status !== open && this.status !== chosen;
  }
}
