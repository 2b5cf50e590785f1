/*
 * Lets the user pick one city and hands it to the screen that asked. A tap marks the city, stores
 * it as a parameter and goes back at once, without a button to confirm.
 */
import { html } from 'lit-html';
import { selectItem } from '../core/ui/list/selectItem';
import { PhoneView } from '../core/ui/view/PhoneView';
import { jszhzCityParam } from '../jszhz/params';
import { inspectionCities } from './common/CityInfoView';
import { clnjCityParam, forLicenceParam } from './params';

/** The user chooses the city for the inspection, or for the renewal of a licence. */
export class SetupClnjCityView extends PhoneView {
  private chosen: string | null = null;

  override getTitle() {
    return '城市';
  }

  protected override content() {
    return html`<div class="card" role="radiogroup" aria-label="城市">
      ${inspectionCities.map((city) => selectItem(city, city === this.chosen, () => this.choose(city)))}
    </div>`;
  }

  private choose(city: string): void {
    this.chosen = city;
    this.draw();
    // `CityInfoView` sets `forLicenceParam` before it comes here: with a marker the licence
    // renewal gets the city, with null the inspection. The city is put before going back, since
    // that view reads it in `init`.
    this.putParam(this.param(forLicenceParam) ? jszhzCityParam : clnjCityParam, city);
    this.backPanel.goBack();
  }
}
