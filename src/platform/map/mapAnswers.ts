import { fromGps } from './datum';
import type { MapAnswers, Point } from './MapLibrary';
import { mapSettings } from './mapSettings';

const patience = 5000;

async function ask<T>(address: string, question: Record<string, string>): Promise<T | null> {
  // An empty address is the page's own: it has no business with the user's position.
  if (!address) return null;
  const abort = new AbortController();
  const timer = setTimeout(() => abort.abort(), patience);
  try {
    const query = new URLSearchParams({ ...question, ak: mapSettings.key });
    const reply = await fetch(`${address}?${query}`, { signal: abort.signal });
    return reply.ok ? await reply.json() : null;
  } catch {
    return null;
  } finally {
    clearTimeout(timer);
  }
}

const placeText = ({ lng, lat }: Point) => `${lng},${lat}`;

export const mapAnswers: MapAnswers = {
  geocoderGetLocation: (point) => ask(mapSettings.geocoderUrl, { location: placeText(point) }),
  geocoderGetPoint: (address, city) => ask(mapSettings.geocoderUrl, { address, city }),
  convertorTranslate: async (position) =>
    mapSettings.convertUrl ? ask(mapSettings.convertUrl, { location: placeText(position) }) : fromGps(position),
};
