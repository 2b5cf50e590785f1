import './SetupQueryViolationsView.css';
import { html } from 'lit-html';
import { shell } from '../../platform/shell';
import { PaidEvent } from '../core/events';
import { clientFactory } from '../core/MyFactoryImpl';
import { PhoneView } from '../core/ui/view/PhoneView';
import { TraffPlace } from '../places';
import { fineListParam, savedListParam, violationDetailParam } from './params';
import { ViolationList } from './ViolationList';

/** Violations of a vehicle or a licence, open ones or past ones: `fineListParam` says which. */
export class SetupQueryViolationsView extends PhoneView {
  private readonly savedList = listAsLeft();
  private readonly list = this.savedList ?? new ViolationList(this.param(fineListParam));

  override getTitle() {
    const { title, plate } = this.list.fines;
    return plate === null ? title : html`${title}<small>${plate}</small>`;
  }

  override init(): void {
    super.init();
    const { list } = this;
    list.refresh = () => {
      // What the search for another vehicle has handed over is old by now.
      this.putParam(violationDetailParam, null);
      return this.query();
    };
    if (list.fines.leadsToOtherCars) this.setRightButtonText('其它车辆', () => this.openOtherCar());
    this.takeBack(() => list.fines.leave());
  }

  override onLoad(): void {
    super.onLoad();
    this.on(PaidEvent, () => this.query());
    if (!this.savedList) this.query();
    else this.renew();
    this.atEnd(shell.listen('resume', () => this.renew()));
    this.onNetwork({ onOnline: () => this.renew() });
  }

  protected override content() {
    const { summaryBar, statusBar, element } = this.list;
    return html`<div class="column queryViolations">${summaryBar} ${statusBar?.element} ${element}</div>`;
  }

  private openOtherCar(): void {
    this.putParam(savedListParam, this.list);
    this.goTo(new TraffPlace('SetupQueryOtherCarView'));
  }

  private renew(): void {
    if (this.list.isOfEarlierDay) this.list.refresh();
  }

  private async query(): Promise<void> {
    if (this.checkLogin()) await this.list.fines.query(this.list);
  }
}

/** None when the screen opens for other violations than those. */
function listAsLeft(): ViolationList | null {
  const list = clientFactory.getParam(savedListParam);
  return list?.fines.isKept && list.about === clientFactory.getParam(fineListParam) ? list : null;
}
