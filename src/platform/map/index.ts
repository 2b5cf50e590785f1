import type { MapLibrary } from './MapLibrary';
import { mapAnswers } from './mapAnswers';

export type * from './MapLibrary';
export { configureMap } from './mapSettings';

declare global {
  /** Set by a phone that brings a map of its own, before the app's script runs. */
  var phoneMap: MapLibrary | undefined;
}

/** Answers at any time. What draws may be called once `loadMap` has answered true. */
export const mapLibrary = { ...mapAnswers, ...globalThis.phoneMap } as MapLibrary;

export function isMapLoaded(): boolean {
  return 'newMap' in mapLibrary;
}

/** Whether maps can be drawn now. Offline this may fail; a later call tries again. */
export async function loadMap(): Promise<boolean> {
  if (isMapLoaded()) return true;
  try {
    const { mapDrawing } = await import('./mapDrawing');
    Object.assign(mapLibrary, mapDrawing);
    return true;
  } catch (error) {
    console.error(error);
    return false;
  }
}
