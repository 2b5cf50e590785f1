import './CityInfoView.css';
import { html, type nothing, type TemplateResult } from 'lit-html';
import { MobileConstants_ } from '../../../settings';
import { MySession } from '../../core/MySession';
import { cellList } from '../../core/ui/list/cellList';
import { PhoneView } from '../../core/ui/view/PhoneView';
import { jszhzCityParam } from '../../jszhz/params';
import { ClnjPlace } from '../../places';
import { clnjCityParam, forLicenceParam } from '../params';

/** The home city comes first. */
export const inspectionCities = MobileConstants_.inspectionCities.split(',');

/** Some of the server's lists leave the "市" out. */
export const isSameCity = (a: string | null, b: string | null) => a?.replace(/市$/, '') === b?.replace(/市$/, '');

const services = {
  clnj: { backText: '车辆年检', cityParam: clnjCityParam, marker: null },
  jszhz: { backText: '驾驶证换证', cityParam: jszhzCityParam, marker: 'jszhz' },
} as const;

/** Tells how it is in one city, below a row that leads to the choice of another. */
export abstract class CityInfoView extends PhoneView {
  protected abstract readonly service: keyof typeof services;
  protected city = '';

  override init() {
    const { backText, cityParam } = services[this.service];
    const current = inspectionCities.find((city) => isSameCity(city, MySession.getCurrentCity()));
    this.city = this.param(cityParam)?.trim() || (current ?? inspectionCities[0]);
    this.setBackText(backText);
    super.init();
  }

  protected abstract cityContent(): TemplateResult | typeof nothing;

  protected override content() {
    const name = html`<b class="cityInfo_name">${this.city}</b>`;
    return html`${cellList([['城市', () => this.chooseCity(), name]])}${this.cityContent()}`;
  }

  /** The next of the service's screens begins with the current city again. */
  protected forgetCity(): void {
    this.clientFactory.removeParams(services[this.service].cityParam);
  }

  private chooseCity(): void {
    this.putParam(forLicenceParam, services[this.service].marker);
    this.goTo(new ClnjPlace('SetupClnjCityView'));
  }
}
