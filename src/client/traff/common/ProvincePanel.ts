import './ProvincePanel.css';
import { html, render } from 'lit-html';
import { MobileConstants_ } from '../../../settings';
import { clientFactory } from '../../core/MyFactoryImpl';
import { icon } from '../../core/ui/icons';
import { carBelongParam, provinceDetailParam } from '../../home/params';
import { HomePlace } from '../../places';

/** The first two characters of a plate; a tap opens the screen where the user chooses others. */
export class ProvincePanel {
  readonly element = document.createElement('button');
  /** The user comes back to this form with a new choice. */
  readonly isChosen: boolean;
  private prefix = MobileConstants_.defaultPlatePrefix;

  /** `isRegistration`: the choice is of plates that may be registered, not of those that may be queried. */
  constructor(isRegistration = false) {
    const form = String(clientFactory.placeController.where);
    const choice = clientFactory.takeParam(carBelongParam);
    this.isChosen = choice?.form === form;
    this.element.className = 'ProvincePanel';
    this.element.addEventListener('click', () => {
      clientFactory.putParam(provinceDetailParam, isRegistration);
      clientFactory.putParam(carBelongParam, { prefix: this.prefix, form });
      clientFactory.placeController.goTo(new HomePlace('SetupProvinceDetailView'));
    });
    this.setPrefix(choice && this.isChosen ? choice.prefix : this.prefix);
  }

  getPrefix(): string {
    return this.prefix;
  }

  setPrefix(prefix: string): void {
    this.prefix = prefix;
    render(html`${prefix}${icon.chevronDown}`, this.element);
  }
}
