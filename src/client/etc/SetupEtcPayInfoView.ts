import { html, nothing } from 'lit-html';
import { PhoneView } from '../core/ui/view/PhoneView';
import { EtcPlace } from '../places';
import { etcInfoPanel } from './etcInfoPanel';
import { foundAccountParam } from './params';

/** The toll account of a vehicle that was asked for; it can't be paid from here. */
export class SetupEtcPayInfoView extends PhoneView {
  private readonly found = this.requiredParam(foundAccountParam, () =>
    this.clientFactory.goBackTo(new EtcPlace('SetupEtcAddVehView')),
  );

  override getTitle() {
    return html`ETC<small>${this.found?.[0]}</small>`;
  }

  protected override content() {
    return this.found ? etcInfoPanel(this.found[1]) : nothing;
  }
}
