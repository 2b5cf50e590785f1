import './SetupSurveilDetailView.css';
import { html, nothing } from 'lit-html';
import { footKeys } from '../core/ui/view/footBar';
import { PhoneView } from '../core/ui/view/PhoneView';
import { fullLines, violationLines } from './common/violationLines';
import { figureHead } from './figureHead';
import { handleViolation, openPhoto, openPlace } from './handleViolation';
import { surveilDetailParam } from './params';
import { plateTypeOf } from './recordTexts';
import { costBox } from './surveilDetailPanel';

const footerKeys = [
  ['办理', 'deal', handleViolation],
  ['照片', 'phote', openPhoto],
  ['位置', 'position', openPlace],
] as const;

/** One violation on a screen of its own. */
export class SetupSurveilDetailView extends PhoneView {
  private readonly detail = this.requiredParam(surveilDetailParam);

  override getTitle() {
    return '交通违法';
  }

  protected override content() {
    if (!this.detail) return nothing;
    const [, record] = this.detail;
    const { kind, number, behaviour, place, time, agency } = fullLines(record);
    return html`<section class="card surveilDetail">
      ${figureHead('vehicle', record.hphm ?? '', plateTypeOf(record.hpzl))}
      ${violationLines([kind, number, behaviour, place, time, agency])} ${costBox(record)}
    </section>`;
  }

  protected override footer() {
    const { detail } = this;
    if (!detail) return nothing;
    return footKeys(
      footerKeys.map(
        ([label, picture, action]) => html`<button @click=${() => action(...detail)}>
          <img src="images/traff/bar/${picture}.png" width="28" height="28" alt="" />${label}
        </button>`,
      ),
    );
  }
}
