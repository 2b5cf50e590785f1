import '../src/platform/standIns';
import type { GeoMap } from '../src/platform/map';
import { drawTrip, readTrip } from './common/drawTrip';
import { byId, getText, linkedName, tellBadLink } from './common/page';
import { pushPop } from './common/pushPop';
import { hostNamed, init } from './common/shareMap';

/* A trip that somebody has shared: the page follows the car for as long as it is open. */

const fastPeriod = 10_000;
const slowPeriod = 60_000;

async function open(lineName: string): Promise<void> {
  pushPop.show('地图加载中', 30_000, 'smallPushPop');
  const map = await init('allmap', hostNamed('myMap') !== undefined);
  map?.centerAndZoom(map.getCenter(), 17);
  map?.addEventListener('tilesloaded', () => follow(map, lineName), { once: true });
}

function follow(map: GeoMap, lineName: string): void {
  let timer = setInterval(refresh, fastPeriod);
  let isSlow = false;
  let isRefreshing = false;
  refresh();

  async function refresh(): Promise<void> {
    if (isRefreshing) return;
    isRefreshing = true;
    pushPop.show('路线刷新中', 30_000);
    const trip = readTrip((await getText(`../road/sharedynroadline?linename=${lineName}`)) ?? '');
    isRefreshing = false;
    // After a failure the last state stays on the map until the next try.
    if (!trip) return pushPop.show('路线刷新失败', 2000);
    pushPop.hide();
    drawTrip(map, trip);
    if (trip.hasJustBegun && !trip.position) pushPop.show('暂无行程');
    if (!trip.isSlow || isSlow) return;
    isSlow = true;
    clearInterval(timer);
    timer = setInterval(refresh, slowPeriod);
  }
}

const name = linkedName();
if (name) open(name);
else tellBadLink(byId('allmap'));
