import type { Point } from './datum';
import type { MapLayer } from './MapLibrary';

/** The addresses of the map service; where one is empty, the map goes on without it. */
interface MapSettings {
  /** With `{x}`, `{y}` and `{z}`. */
  readonly tileUrl: string;
  readonly layerUrls: Readonly<Record<MapLayer, string>>;
  readonly geocoderUrl: string;
  readonly convertUrl: string;
  readonly logoUrl: string;
  readonly key: string;
  /** Where a map opens that knows no better place. */
  readonly center: Point;
}

export let mapSettings: MapSettings = {
  tileUrl: '',
  layerUrls: { hybrid: '', traffic: '' },
  geocoderUrl: '',
  convertUrl: '',
  logoUrl: '',
  key: '',
  center: { lng: 0, lat: 0 },
};

/** Changes the given settings for the maps that are made from now on. */
export function configureMap(settings: Partial<MapSettings>): void {
  mapSettings = { ...mapSettings, ...settings };
}
