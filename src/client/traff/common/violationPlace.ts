import type { GeoMap, Icon } from '../../../platform/map';
import { MyRPC } from '../../core/MyRPC';
import { MapApi } from '../../core/map/MapApi';
import { TraffPopupPanel } from './TraffPopupPanel';

const markerTapDelay = 600;
const cityNames = new Map<string, string>();

/** The city of an agency's first four digits; none for one that the server doesn't know. A call: it goes into `ask`. */
export async function findCityName(cityCode: string): Promise<string | null> {
  const name = cityNames.get(cityCode) ?? (await MyRPC.traff().getCityName(cityCode));
  if (name !== null) cityNames.set(cityCode, name);
  return name;
}

interface ViolationPlace {
  readonly city: string | null;
  readonly place: string;
  readonly icon: Icon;
  /** Whether the popup opens by itself, and not only at a tap on the marker. */
  readonly opensPopup: boolean;
}

/** Finds the place on a new map, and marks it. */
export async function showViolationPlace(
  map: GeoMap,
  { city, place, icon, opensPopup }: ViolationPlace,
): Promise<void> {
  const firstTiles = new Promise((resolve) => map.addEventListener('tilesloaded', resolve, { once: true }));
  let popup: TraffPopupPanel | undefined;
  const ownPopup = () => (popup ??= new TraffPopupPanel(map, place));
  map.setCurrentCity(city);
  // A letter at the end tells the cameras of one place apart.
  const point = await MapApi.geocoderGetPoint(place.replace(/[a-zA-Z]$/, ''), city ?? '');
  const marker = point && MapApi.newMarker(point, icon);
  if (marker) {
    map.centerAndZoom(point, 17);
    map.addOverlay(marker);
    const tell = () => {
      map.setCenter(point);
      ownPopup().showAbove(marker);
    };
    marker.addEventListener('click', () => setTimeout(tell, markerTapDelay));
  }
  await firstTiles;
  if (!opensPopup) return;
  if (marker) ownPopup().showAbove(marker);
  else ownPopup().center();
}
