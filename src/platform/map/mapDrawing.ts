/*
 * Supplies the drawing half of `mapLibrary`, which `loadMap` imports and copies in unless a phone
 * brought its own.
 */
import { LeafletMap } from './LeafletMap';
import { LeafletMarker, newElementOverlay, newPolyline } from './LeafletOverlay';
import type { MapDrawing } from './MapLibrary';

export const mapDrawing: MapDrawing = {
  newMap: () => new LeafletMap(),
  newMarker: (...marker) => new LeafletMarker(...marker),
  newPolyline,
  newElementOverlay,
};
