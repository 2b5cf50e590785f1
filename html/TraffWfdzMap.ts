/*
 * Finds the address of a violation by geocoding it within its city, then centres the map there and
 * adds a pin with the details.
 */
import '../src/platform/standIns';
import { html } from 'lit-html';
import { richText } from '../src/client/core/ui/richText';
import { mapLibrary } from '../src/platform/map';
import { pushPop } from './common/pushPop';
import { addMarker, hostNamed, init } from './common/shareMap';

/* The place of a violation that a host page names; opened by itself it shows an example. */

type Violation = [city: string, address: string, title: string, information: string];

pushPop.show('地图加载中');
/**
 * The loading message has no time limit of its own. This timer replaces it after 30 seconds unless
 * callback stops it first.
 */
const patience = setTimeout(() => pushPop.show('无法定位到违法地址.', 2000), 30_000);
const host = hostNamed<Violation>('traffwdfzMap');
init('allmap', host !== undefined).then((map) => {
  if (!map) return;
  const callback = async (...[city, address, title, information]: Violation) => {
    const point = await mapLibrary.geocoderGetPoint(address, city);
    if (point) {
      map.centerAndZoom(point, 16);
      addMarker(map, point, html`<b>${String(title)}</b><div>${richText(String(information))}</div>`);
    }
    // Stopped only after the geocoder has answered, so a slow lookup still brings the message.
    clearTimeout(patience);
    pushPop.hide();
  };
  if (host) host.loadMap({ callback });
  else callback('Vessa市', '中山路与人民路交叉口', '模拟', '模拟信息');
});
