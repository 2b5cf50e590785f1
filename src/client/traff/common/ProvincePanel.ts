import './ProvincePanel.css';
import { html, render } from 'lit-html';
import { MobileConstants_ } from '../../../settings';
import { clientFactory } from '../../core/MyFactoryImpl';
import { icon } from '../../core/ui/icons';
import { carBelongParam, lastPrefixParam, provinceDetailParam } from '../../home/params';
import { HomePlace } from '../../places';

/** The first two characters of a plate; a tap opens the screen where the user chooses others. */
export class ProvincePanel {
  readonly element = document.createElement('button');
  /** The user comes back to this form with a new choice, or with what it held before a reload. */
  readonly isChosen: boolean;
  private readonly form = String(clientFactory.placeController.where);
  private prefix = '';

  /** `isRegistration`: the choice is of plates that may be registered, not of those that may be queried. */
  constructor(isRegistration = false) {
    const choice = clientFactory.takeParam(carBelongParam);
    this.isChosen = choice?.form === this.form;
    this.element.className = 'ProvincePanel';
    this.element.addEventListener('click', () => {
      clientFactory.putParam(provinceDetailParam, isRegistration);
      clientFactory.putParam(carBelongParam, { prefix: this.prefix, form: this.form });
      clientFactory.placeController.goTo(new HomePlace('SetupProvinceDetailView'));
    });
    const last = clientFactory.getParam(lastPrefixParam) ?? MobileConstants_.defaultPlatePrefix;
    this.show(choice && this.isChosen ? choice.prefix : last);
  }

  getPrefix(): string {
    return this.prefix;
  }

  /** That of a plate which is filled in or pasted. It counts for this visit, like a chosen one: a reload doesn't end it. */
  setPrefix(prefix: string): void {
    this.show(prefix);
    clientFactory.putParam(carBelongParam, { prefix, form: this.form });
    clientFactory.takeParam(carBelongParam);
  }

  private show(prefix: string): void {
    this.prefix = prefix;
    render(html`${prefix}${icon.chevronDown}`, this.element);
  }
}
