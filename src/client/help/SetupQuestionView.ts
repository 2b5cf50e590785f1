/*
 * Shows the bundled questions as unfolding rows, built once together with the view. A row reports
 * a tap to onTap, which counts an opening and folds up the row that was open before. Answers are
 * handed over as functions, so answerOf runs when a row is drawn open.
 */
import { html, nothing } from 'lit-html';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { PhoneView } from '../core/ui/view/PhoneView';
import { QuestionWidget, questionList } from './common/QuestionWidget';
import { type Question, questions } from './questions';

/** The questions that come with the app. One is open at a time. */
export class SetupQuestionView extends PhoneView {
  private openings = 0;
  private readonly widgets: readonly QuestionWidget[] = questions.map(
    (entry) =>
      new QuestionWidget(entry.question, () => answerOf(entry), { wraps: true, onTap: (widget) => this.onTap(widget) }),
  );

  override getTitle() {
    return '常见问题';
  }

  protected override content() {
    return questionList(this.widgets);
  }

  private onTap(tapped: QuestionWidget): void {
    // The widget has already flipped isOpen here, so false means that the tap closed the row.
    if (!tapped.isOpen) return;
    // The number counts openings in this view: the third one sends Question3, whichever row it
    // was.
    AnalyticsUtil.trackEventChecked('常见问题', 'onclick', `Question${++this.openings}`);
    // close() does not call onTap, so folding up the others cannot lead back here.
    for (const widget of this.widgets) if (widget !== tapped && widget.isOpen) widget.close();
  }
}

const answerOf = ({ answer, steps, picture }: Question) =>
  html`<p>${answer}</p>
    ${steps ? html`<ol>${steps.map((step) => html`<li>${step}</li>`)}</ol>` : nothing}
    ${picture ? html`<img src="images/help/${picture}.svg" width="210" height="118" alt="" />` : nothing}`;
