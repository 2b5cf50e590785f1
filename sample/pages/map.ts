// Shows the map with all that can lie on it: open /sample/pages/map.html in the development server.
import '../../src/client/core/ui/tokens.css';
import '../../src/client/core/ui/base.css';
import { LocationUtil } from '../../src/client/core/map/LocationUtil';
import { MapApi } from '../../src/client/core/map/MapApi';
import { OverlayLayer } from '../../src/client/core/map/OverlayLayer';
import type { Marker, Point } from '../../src/platform/map';

const cityName = 'Vessa市';
const box = document.querySelector<HTMLElement>('#box')!;
const tip = document.querySelector<HTMLElement>('#tip')!;

// Everything below needs the loaded map library, so the module waits here.
await MapApi.load();
const map = MapApi.newMap();
box.append(map.element);
/**
 * The exclamation mark checks nothing at run time, so each address used below must be one that the
 * geocoder finds.
 */
const find = async (address: string) => (await MapApi.geocoderGetPoint(address, cityName))!;
const center = await find('中山路与人民路交叉口');
map.setMinZoom(5);
map.centerAndZoom(center, 16);
map.addScaleControl({ x: 5, y: 10 });
map.addNavigationControl();
map.enableScrollWheelZoom();

const layer = new OverlayLayer(map);
const events = [
  ['中山路与春台街交叉口', 'images/2.0/lsh/shigongA.png'],
  ['人民路与解放路交叉口', 'images/2.0/lsh/yongduA.png'],
  ['青年路与永杨路交叉口', 'images/2.0/lsh/shiguA.png'],
] as const;
for (const [address, image] of events) {
  const size = { width: 35, height: 35 };
  // The anchor's y of 35 equals the height of the image; the click handler passes it on as the
  // distance by which the tip is lifted.
  addMarker(MapApi.newMarker(await find(address), { image, ...size, anchor: { x: 35, y: 35 } }, 3), address, 12);
}
addMarker(MapApi.newMarker(await find('中山路8号')), '中山路8号', -1);

/**
 * The lookups run together, yet the points keep the order of the addresses. That order matters,
 * since neighbours are joined below.
 */
const track = await Promise.all(['人民路与中山路', '青年路与中山路', '青年路与解放路', '春台街与解放路'].map(find));
// Four points give three stretches, one for each colour. The bubbles read 5, 13 and 21, and the
// labels at the stretch ends 08:10, 08:11 and 08:12.
['#e50000', '#ffb700', '#a5d581'].forEach((color, at) => {
  const [from, to] = [track[at]!, track[at + 1]!];
  const middle = { lng: (from.lng + to.lng) / 2, lat: (from.lat + to.lat) / 2 };
  layer.add(-1, MapApi.newPolyline([from, to], { color, opacity: 0.9 }));
  layer.add(16, LocationUtil.createHeadingArrow(map, middle, [262, 168, 82][at]!, false));
  layer.add(16, LocationUtil.createSpeedBubble(map, middle, String(8 * at + 5), color, false));
  LocationUtil.addTimeLabel(map, to, `08:${10 + at}`);
});
// The minimum zoom of -1 lies below the map's own minimum of 5, so it sets no limit.
layer.add(-1, LocationUtil.createOwnPositionMark(map, track[3]!, 90, false));

map.addEventListener('click', () => {
  tip.hidden = true;
});

function addMarker(marker: Marker, text: string, minZoom: number): void {
  marker.addEventListener('click', () => {
    // The map is centred first, because the tip is placed by the pixel at which the marker then
    // lies.
    map.setCenter(marker.getPosition());
    showTip(marker.getPosition(), marker.getIcon().anchor.y, text);
  });
  layer.add(minZoom, marker);
}

function showTip(point: Point, height: number, text: string): void {
  const pixel = map.pointToOverlayPixel(point);
  const { left, top } = map.element.firstElementChild!.getBoundingClientRect();
  tip.textContent = text;
  // The tip must have its text and be visible before it is measured, as a hidden element has no
  // width or height.
  tip.hidden = false;
  // With the map at 10, the point at 200 and a tip 80 wide, the left edge comes to 10 + 200 - 40 =
  // 170, which centres the tip on the point.
  tip.style.left = `${left + pixel.x - tip.offsetWidth / 2}px`;
  tip.style.top = `${top + pixel.y - tip.offsetHeight - height}px`;
}
