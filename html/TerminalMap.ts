import '../src/platform/standIns';
import { mapLibrary } from '../src/platform/map';
import { pushPop } from './common/pushPop';
import { addMarker, hostNamed, init, readPoint } from './common/shareMap';

/* The terminals that a host page names; opened by itself it shows two near the city's centre. */

const city = 'Vessa市';
const near = (offset: number) => `${Number(__PAGE__.centerLng) + offset},${Number(__PAGE__.centerLat) + offset / 2}`;
const demonstration = `1~中山路1号~模拟网点一~${near(-0.004)}@2~人民路2号~模拟网点二~${near(0.006)}`;

pushPop.show('地图加载中', 30_000);
const host = hostNamed<[records: string, area: string]>('myMap');
init('allmap', host !== undefined).then((map) => {
  if (!map) return;
  /** Records stand between "@"; their id, address, name and position between "~". */
  const callback = async (records: string, area: string) => {
    for (const record of String(records).split('@')) {
      const [, address, name, position] = record.split('~');
      const point = readPoint(position, ',');
      if (point) addMarker(map, point, `名称：${name}\n地址：${address}`);
    }
    map.centerAndZoom((await mapLibrary.geocoderGetPoint(area, area)) ?? map.getCenter(), 14);
    pushPop.hide();
  };
  if (host) host.loadMap({ callback });
  else callback(demonstration, city);
});
