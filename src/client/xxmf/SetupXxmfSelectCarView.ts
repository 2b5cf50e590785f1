/*
 * Offers the vehicle bound to the account, if there is one, and the way to another. The bound
 * vehicle is checked with the server at once and leads to the phone check; another is typed in and
 * checked on its own screen. A stored carDataParam stands for another vehicle, a missing one for
 * the user's own.
 */
import './SetupXxmfSelectCarView.css';
import { html, nothing } from 'lit-html';
import { icon } from '../core/ui/icons';
import { XxmfPlace } from '../places';
import { countTap } from './countTap';
import { type Vehicle, vehicleMayStudy } from './eligibility';
import { carDataParam } from './params';
import { StudyStepView } from './StudyStepView';
import { stepHead, vehicleTips } from './studyParts';

/** Asks whose violation is to be handled: that of the user's own vehicle, or of another. */
export class SetupXxmfSelectCarView extends StudyStepView {
  override getTitle() {
    return '选择车辆';
  }

  protected override content() {
    const own = this.boundVehicle;
    const row = (name: string, plate: string | null, onTap: () => void) =>
      html`<button @click=${onTap}><span>${name}</span> ${plate && html`<b>${plate}</b>`}${icon.chevronRight}</button>`;
    return html`${stepHead('车辆', '请选择参加减分活动的车辆：')}
      <div class="card xxmfSelectCar">
        ${own ? row('我的收藏车', own[0], () => this.chooseOwn(own)) : nothing}
        ${row('其它车辆', null, () => this.chooseOther())}
      </div>
      ${vehicleTips()}`;
  }

  private async chooseOwn(vehicle: Vehicle): Promise<void> {
    if (!this.checkOnline()) return;
    // A vehicle typed on an earlier way through may still be stored, and fileFineList would file
    // its plate. With it gone, the request there becomes null.
    this.clientFactory.removeParams(carDataParam);
    countTap('确认驾驶证-确认车辆（收藏的）-(81)');
    if (await vehicleMayStudy(vehicle)) this.goTo(new XxmfPlace('SetupCheckPhoneView'));
  }

  private chooseOther(): void {
    countTap('确认驾驶证-确认车辆（其他车辆）-(82)');
    this.goTo(new XxmfPlace('SetupXxmfOtherCarView'));
  }
}
