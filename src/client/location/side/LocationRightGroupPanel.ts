/*
 * Builds the buttons over the map and connects them to the service layers, the report bar and the
 * accident screens. Popup and report bar are tied both ways: the bar can hide the popup, and
 * hiding the popup resets the bar. Which service is on isn't kept here but read from the layers
 * when the popup opens. An accident report takes a path of its own, which starts with looking up
 * the user's address.
 */
import './LocationRightGroupPanel.css';
import { html, nothing, render } from 'lit-html';
import { MobileConstants_ } from '../../../settings';
import { AnalyticsUtil } from '../../core/AnalyticsUtil';
import { ask } from '../../core/calls';
import { clientFactory } from '../../core/MyFactoryImpl';
import { MyNativeProxy } from '../../core/MyNativeProxy';
import { MySession } from '../../core/MySession';
import { getAppServicesByCity } from '../../core/session/appServices';
import { dial } from '../../core/ui/dial';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { LocationPlace } from '../../places';
import { checkGps } from '../checkGps';
import { beginReport } from '../common/beginReport';
import { MyLocationInfo } from '../common/MyLocationInfo';
import { nearbyTerminalsParam } from '../params';
import { LocationBottomGroup, type ReportHost } from '../report/LocationBottomGroup';
import { codeOf, type MapService, mapServices, ServiceLayers } from './ServiceLayers';
import { SidePopup } from './SidePopup';
import { sideButton } from './sideButton';

const gpsReason = '请打开GPS,以便精确获取周边信息';

/** The buttons at the map's right edge: an accident, the city's services, a report from the road. */
export class LocationRightGroupPanel {
  readonly element = document.createElement('div');
  private readonly layers: ServiceLayers;
  private readonly reportBar: LocationBottomGroup;
  /**
   * Initialised before the constructor's body, when reportBar is still unset: the arrow function
   * reads it only on hiding.
   */
  private readonly popup = new SidePopup(() => this.reportBar.reset());

  constructor(host: ReportHost) {
    this.element.className = 'LocationRightGroupPanel';
    this.layers = new ServiceLayers(host);
    this.reportBar = new LocationBottomGroup(host, () => this.popup.hide());
    host.atEnd(() => this.popup.hide());
    // Looked up once, since the buttons are rendered only here: a later change of city neither
    // adds nor removes this one.
    const hasServices = servicesOf(MySession.getCurrentCity()).length > 0;
    render(
      html`${sideButton('事故报案', reportAccident, { at: 'top: 60px' })}
        ${hasServices ? sideButton('显示', (button) => this.offerLayers(button), { at: 'bottom: 103px' }) : nothing}
        ${sideButton('上报路况', (button) => this.offerReports(button), { at: 'bottom: 20px' })}`,
      this.element,
    );
    // The parameter is tested first, so that a map opened without it skips the GPS check.
    if (clientFactory.takeParam(nearbyTerminalsParam) !== null && checkGps(gpsReason))
      this.layers.showNearestTerminal();
  }

  private offerReports(button: Element): void {
    this.popup.showAt(button, '上报路况', this.reportBar.element);
  }

  private offerLayers(button: Element): void {
    // Without GPS all services are offered; switching one on then still has to pass the check in
    // toggle.
    const offered = MyNativeProxy.isGpsEnabled() ? servicesOf(MobileConstants_.cityName) : mapServices;
    const toggles = offered.map((service) =>
      sideButton(service, () => this.toggle(service), { isPressed: service === this.layers.shown }),
    );
    if (!toggles.length) return;
    this.popup.showAt(button, '显示', html`<div class="LocationRightGroupPanel_toggles">${toggles}</div>`);
  }

  private toggle(service: MapService): void {
    // Read before turnOff, which makes shown undefined.
    const wasOn = this.layers.shown === service;
    this.layers.turnOff();
    // Switching off needs no GPS. If the check fails for another service, the former layer is
    // already off and the popup stays open.
    if (!wasOn && !checkGps(gpsReason)) return;
    if (!wasOn) this.layers.turnOn(service);
    this.popup.hide();
  }
}

/**
 * The result keeps the order of mapServices, not that of the city's list. A city without an entry
 * has no services.
 */
function servicesOf(city: string | null): MapService[] {
  const codes = getAppServicesByCity()
    .get(city ?? '')
    ?.map(({ serviceCode }) => serviceCode);
  return mapServices.filter((service) => codes?.includes(codeOf(service)));
}

/** Outside the city only the police on the telephone can help. */
async function reportAccident(): Promise<void> {
  AnalyticsUtil.trackEventChecked('路上', '点击', '路上-事故报案-(89)');
  const found = await ask(MyLocationInfo.addressNow(), { wait: '请稍后', canBeTakenBack: true });
  // No result at all ends the tap silently; a result without a city goes on to the messages below.
  if (!found) return;
  const city = found.value?.addressComponents.city;
  // A known position without a city points to the network, a missing position to GPS.
  if (!city && MyLocationInfo.whereNow()) Dialogs.alert('系统提示', '网络不给力，请检查您的网络');
  else if (!city) {
    Dialogs.alert(
      '无法获取定位信息',
      '需要开启GPS定位功能，才能进行事故报案，如果已开启定位，请走到开阔地，避开遮挡物 ',
    );
  } else if (city === MobileConstants_.cityName || MyNativeProxy.isTest()) {
    beginReport(() => clientFactory.placeController.goTo(new LocationPlace('SetupAccidentDealView')));
  } else dial('122');
}
