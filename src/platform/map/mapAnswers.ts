import { fromGps } from './datum';
import type { Address, MapAnswers, Point } from './MapLibrary';
import { mapSettings } from './mapSettings';

const patience = 5000;

/** What the service says of a used up quota comes like an answer, but has none of its fields. */
type Check<T> = (answer: Partial<T>) => boolean;
const isPoint: Check<Point> = ({ lng, lat }) => Number.isFinite(lng) && Number.isFinite(lat);
const isAddress: Check<Address> = ({ address, addressComponents }) =>
  typeof address === 'string' && Boolean(addressComponents);

async function ask<T>(address: string, question: Record<string, string>, isAnswer: Check<T>): Promise<T | null> {
  // An empty address is the page's own: it has no business with the user's position.
  if (!address) return null;
  const abort = new AbortController();
  const timer = setTimeout(() => abort.abort(), patience);
  try {
    const query = new URLSearchParams({ ...question, ak: mapSettings.key });
    const reply = await fetch(`${address}?${query}`, { signal: abort.signal });
    const answer = reply.ok ? await reply.json() : null;
    return answer && isAnswer(answer) ? answer : null;
  } catch {
    return null;
  } finally {
    clearTimeout(timer);
  }
}

const placeText = ({ lng, lat }: Point) => `${lng},${lat}`;

export const mapAnswers: MapAnswers = {
  geocoderGetLocation: (point) => ask(mapSettings.geocoderUrl, { location: placeText(point) }, isAddress),
  geocoderGetPoint: (address, city) => ask(mapSettings.geocoderUrl, { address, city }, isPoint),
  convertorTranslate: async (position) =>
    mapSettings.convertUrl
      ? ask(mapSettings.convertUrl, { location: placeText(position) }, isPoint)
      : fromGps(position),
};
