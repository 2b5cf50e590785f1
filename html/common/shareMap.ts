import './shareMap.css';
import { InfoWindow } from '../../src/client/core/map/InfoWindow';
import type { Content } from '../../src/client/core/ui/content';
import { configureMap, type GeoMap, loadMap, type MapLayer, mapLibrary, type Point } from '../../src/platform/map';
import { countPage } from './analytics';
import { byId } from './page';
import { pushPop } from './pushPop';

const center = { lng: Number(__PAGE__.centerLng), lat: Number(__PAGE__.centerLat) };
const layerUrls = { hybrid: __PAGE__.mapHybridTileUrl, traffic: __PAGE__.mapTrafficTileUrl };

configureMap({
  tileUrl: __PAGE__.mapTileUrl,
  layerUrls,
  geocoderUrl: __PAGE__.mapGeocoderUrl,
  logoUrl: __PAGE__.mapLogoUrl,
  key: __PAGE__.mapKey,
  center,
});

/** What a page that frames this one offers it. */
interface Host<Data extends unknown[]> {
  loadMap(options: { callback: (...data: Data) => void }): void;
}

/** None also under a page of another origin, which lets nobody look. */
export function hostNamed<Data extends unknown[]>(name: string): Host<Data> | undefined {
  try {
    return Reflect.get(parent, name) ?? undefined;
  } catch {
    return undefined;
  }
}

/** Makes the page's one map. In a frame its keys leave room for the host's own. Gives none when it can't be loaded. */
export async function init(id: string, isFramed: boolean): Promise<GeoMap | null> {
  countPage();
  if (!(await loadMap())) {
    pushPop.show('地图加载失败');
    return null;
  }
  const map = mapLibrary.newMap();
  const box = byId(id);
  box.classList.toggle('framed', isFramed);
  box.append(map.element, ...layerKey(map, 'hybrid', '卫星'), ...layerKey(map, 'traffic', '路况'));
  map.centerAndZoom(center, 16);
  map.enableScrollWheelZoom();
  map.addCopyrightLogo(0);
  map.addScaleControl({ x: 10, y: 30 });
  map.addNavigationControl(isFramed ? 'bottomright' : 'topleft');
  return map;
}

/** None for a layer that the map service doesn't have. */
function layerKey(map: GeoMap, layer: MapLayer, text: string): HTMLElement[] {
  const key = Object.assign(document.createElement('button'), { className: layer, textContent: text });
  key.ariaPressed = 'false';
  key.addEventListener('click', () => {
    const isOn = key.ariaPressed === 'false';
    key.ariaPressed = String(isOn);
    map.showLayer(layer, isOn);
  });
  return layerUrls[layer] ? [key] : [];
}

let infoWindow: InfoWindow | undefined;

/** A pin that tells the message when it is tapped. */
export function addMarker(map: GeoMap, point: Point, message: Content): void {
  const marker = mapLibrary.newMarker(point);
  marker.addEventListener('click', () => {
    infoWindow ??= new InfoWindow(map);
    infoWindow.show(marker, message);
    map.panTo(point);
  });
  map.addOverlay(marker);
}

/** Reads longitude and latitude with the sign between them; none unless both are numbers. */
export function readPoint(text: string | undefined, sign: string): Point | null {
  const [lng = Number.NaN, lat = Number.NaN] = (text ?? '').split(sign).map(Number.parseFloat);
  return Number.isFinite(lng + lat) ? { lng, lat } : null;
}
