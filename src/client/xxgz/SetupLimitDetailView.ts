/*
 * Shows one road works notice, handed over as a parameter, with its title, period, hours and
 * labelled details. The notice is fetched once in init, ahead of the base class's own init, and
 * drawing reads only that field.
 */
import './SetupLimitDetailView.css';
import { html, nothing } from 'lit-html';
import { shown } from '../core/ui/content';
import { PhoneView } from '../core/ui/view/PhoneView';
import { roadWorkParam } from './params';
import { detailsOf, hoursOf, periodOf, type RoadWork } from './roadWorks';

/** One notice of road works, whole. */
export class SetupLimitDetailView extends PhoneView {
  private work: RoadWork | null = null;

  override getTitle() {
    return '限行管制';
  }

  override init() {
    this.work = this.requiredParam(roadWorkParam);
    super.init();
  }

  protected override content() {
    const { work } = this;
    // Until init has fetched the notice there is nothing to draw.
    if (!work) return nothing;
    return html`<article class="card limitDetail_card selectable">
      <header>
        <h2>${work.title}</h2>
        <p>${periodOf(work)}&nbsp;&nbsp;<span>${hoursOf(work)}</span></p>
      </header>
      <dl>${detailsOf(work).map(([label, text]) => html`<dt>${label}</dt><dd>${shown(text)}</dd>`)}</dl>
    </article>`;
  }
}
