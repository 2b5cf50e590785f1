import { double, record } from '../../rpc/record';

/** A point in the map service's coordinates. */
export class MapPoint extends record('com.kavru.mobile.shared.model.cb.MapPoint/4120595310', {
  lat: double,
  lng: double,
}) {
  /** Reads "114.3,30.6" or "114.3|30.6": the longitude stands first. A text that is no point gives none. */
  static parse(text: string, separator: string): MapPoint | null {
    const [lng, lat] = text.split(separator).map(Number.parseFloat);
    return Number.isFinite(lng) && Number.isFinite(lat) ? new MapPoint({ lng, lat }) : null;
  }
}
