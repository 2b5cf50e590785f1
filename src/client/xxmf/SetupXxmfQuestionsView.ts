/*
 * Draws a Quiz, which holds the current question, the selection and the status, and passes the
 * user's taps on to it. One button serves all states, with its text and action chosen by the
 * status. Questions come from questionsParam or, if there are none, from the server. The screen
 * stays open only when the fine list carries the 'study' mark.
 */
import './SetupXxmfQuestionsView.css';
import { html, nothing } from 'lit-html';
import { AnswerStatus } from '../../shared/_enum/AnswerStatus';
import type { MultipleChoiceQuestion, Option } from '../../shared/model/MultipleChoiceQuestion';
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { formNote } from '../core/ui/form/formNote';
import { mButton } from '../core/ui/form/mButton';
import { richText } from '../core/ui/richText';
import { FormView } from '../core/ui/view/FormView';
import { TraffPlace, XxmfPlace } from '../places';
import { fineListParam } from '../violations/params';
import { countTap, phoneCheck } from './countTap';
import { optionPanel } from './optionPanel';
import { questionParam, questionsParam, studyGoesOnParam } from './params';
import { Quiz } from './Quiz';
import { stepHead } from './studyParts';

const { 未选择: open, 已选择: chosen, 答对: right, 答错: wrong, 下一步: passed } = AnswerStatus;

/**
 * An open or chosen question has no entry here, and falls back to the submit text in content.
 */
const buttonTexts = new Map([
  [right, '答对了，下一题'],
  [wrong, '答错了，再来一题'],
  [passed, '下一步'],
]);

/** The last step of the study: three right answers lead to the vehicle's violations. The server hears nothing of them. */
export class SetupXxmfQuestionsView extends FormView {
  protected override readonly noticeTime = 2000;
  private quiz = new Quiz(this.param(questionsParam) ?? []);

  override getTitle() {
    return '答题';
  }

  override init(): void {
    super.init();
    this.takeBack(() => this.leave());
  }

  /**
   * The study is checked first, so that no questions are fetched for a screen that is about to be
   * left.
   */
  override onLoad(): void {
    super.onLoad();
    // A reload forgets the study: the quiz would end in an ordinary payment, with its points.
    if (!this.isInStudy) this.goToAfterSlide(new XxmfPlace('SetupXxmfView'));
    else if (!this.quiz.question) this.loadQuestions();
  }

  protected override content() {
    const { question, status } = this.quiz;
    return html`${stepHead('学习答题')}${question ? this.questionCard(question) : nothing}
      ${mButton(buttonTexts.get(status) ?? '提交答案', () => this.submit())}
      ${formNote('提示：参与减分活动，还需回答三道交通法规知识题，即可办理。')}`;
  }

  private questionCard({ question, options }: MultipleChoiceQuestion) {
    const { quiz } = this;
    // The selection is compared by identity: quiz.selected must be the very object from the
    // question's options, as a copy with the same text would not show as chosen.
    const panel = (option: Option) =>
      optionPanel(option.content, option === quiz.selected, quiz.markOf(option), () => this.select(option));
    return html`<section class="card xxmfQuestions">
      <h2><small>问题:</small>${richText(question)}</h2>
      <div role="radiogroup">${options?.map(panel)}</div>
    </section>`;
  }

  private select(option: Option): void {
    this.quiz.select(option);
    this.draw();
  }

  private submit(): void {
    const { quiz } = this;
    // A tap on a chosen answer only judges it. The button then takes its text from the new status,
    // and a further tap on right or wrong goes on to askNext.
    if (!this.passes([quiz.status === open, '请选择正确的答案!'])) return;
    if (quiz.status === passed) this.openViolations();
    else if (quiz.status === chosen) quiz.judge();
    else quiz.askNext();
    this.draw();
  }

  private openViolations(): void {
    countTap(`${phoneCheck}-事故报案-无以上情况-提交当事人信息-上传照片-答题-(201)`);
    // While a question is held here, the last lesson goes straight to the violations and opens no
    // new quiz.
    this.putParam(questionParam, this.quiz.question ?? null);
    this.goTo(new TraffPlace('SetupQueryViolationsView'));
  }

  private leave(): void {
    // The last lesson clears this flag as it gives way to the quiz. Without it, that lesson would
    // take the user to be outside the study and end in the service chat.
    if (this.isInStudy) this.putParam(studyGoesOnParam, true);
    this.clientFactory.goBack();
  }

  private async loadQuestions(): Promise<void> {
    const found = await ask(MyRPC.user().getChoiceQuestions(), { wait: true });
    // After a failed call or a null list the old, empty quiz stays, and the page has no question
    // card.
    if (!found?.value) return;
    this.quiz = new Quiz(found.value);
    this.draw();
  }

  /**
   * The flag studyGoesOnParam can't serve here, since the last lesson clears it on the way to the
   * quiz.
   */
  private get isInStudy(): boolean {
    return this.param(fineListParam)?.of === 'study';
  }
}
