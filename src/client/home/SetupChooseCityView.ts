import { html } from 'lit-html';
import { newServiceStore } from '../../store/LocalNewServiceInfo';
import { remindServiceStore } from '../../store/LocalRemindServiceInfo';
import { quietly } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { saveAppServices } from '../core/session/appServices';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { selectItem } from '../core/ui/list/selectItem';
import { PhoneView } from '../core/ui/view/PhoneView';
import { HomePlace } from '../places';

/** The user chooses the city whose services the home screen offers. */
export class SetupChooseCityView extends PhoneView {
  override getTitle() {
    return '选择城市';
  }

  protected override content() {
    const current = MySession.getCurrentCity();
    const names = MySession.getCitys().flatMap(({ name }) => name ?? []);
    if (!names.length) return noDataWidget('暂无可选择的城市');
    return html`<div class="card" role="radiogroup" aria-label="选择城市">
      ${names.map((name) => selectItem(name, name === current, () => this.choose(name)))}
    </div>`;
  }

  private choose(city: string): void {
    const oldCity = MySession.getCurrentCity();
    if (city !== oldCity) {
      if (!MySession.appServicesFresh) this.loadAppServices(city);
      dropCityRecords(oldCity);
      // If the server still names another city later, the home screen tells it again.
      quietly(MyRPC.user().modifyUserCity(city));
    }
    MySession.setCurrentCity(city);
    this.goTo(new HomePlace());
  }

  private async loadAppServices(city: string): Promise<void> {
    const services = (await quietly(MyRPC.user().getAppServices(null)))?.value;
    if (!services) return;
    if (services.length) saveAppServices(city, services);
    MySession.appServicesFresh = true;
    // The home screen was drawn without them. Whoever has gone on from there stays undisturbed.
    if (this.clientFactory.placeController.where?.view === 'SetupHomeView') this.goTo(new HomePlace());
  }
}

/** What was new in the old city is not new in another one. */
function dropCityRecords(city: string | null): void {
  if (!MySession.loginUser) return;
  const { userId } = MySession.loginUser;
  newServiceStore(city, userId).remove();
  remindServiceStore(userId).remove();
}
