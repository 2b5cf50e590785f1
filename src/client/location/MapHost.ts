import type { GeoMap } from '../../platform/map';

/** What the road map's screen gives its parts. All that they start through it ends with the screen. */
export interface MapHost {
  readonly map: GeoMap;
  isActive(): boolean;
  after(ms: number, action: () => void): void;
  atEnd(end: () => void): void;
}
