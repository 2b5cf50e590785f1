import { configureMap, isMapLoaded, loadMap, mapLibrary, type Point } from '../../../platform/map';
import { MobileConstants_ } from '../../../settings';
import { GeoUtil } from '../../../shared/util/GeoUtil';

configureMap({
  tileUrl: MobileConstants_.mapTileUrl,
  geocoderUrl: MobileConstants_.mapGeocoderUrl,
  convertUrl: MobileConstants_.mapConvertUrl,
  logoUrl: MobileConstants_.mapLogoUrl,
  key: MobileConstants_.mapKey,
  center: { lng: Number(MobileConstants_.centerLng), lat: Number(MobileConstants_.centerLat) },
});

/**
 * All that the screens ask of the map. Before a screen makes a map, marker or line it waits for
 * `load`. A `MapPanel` does that.
 */
export const MapApi = Object.assign(mapLibrary, {
  isLoaded: isMapLoaded,
  load: loadMap,
  /** Metres. */
  getDistance: (a: Point, b: Point) => GeoUtil.distance(a.lng, a.lat, b.lng, b.lat),
});
