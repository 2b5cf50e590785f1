/*
 * Drives mapAnswers through a replaced global fetch, so that a test decides what the map service
 * replies. One test reads back the address that was requested; the others expect null instead of
 * an error when no usable answer comes. Settings and stub are put in place before a test and the
 * globals restored after it.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { mapAnswers } from '../../../src/platform/map/mapAnswers';
import { configureMap } from '../../../src/platform/map/mapSettings';

const center = { lng: 114.3, lat: 30.6 };
const service = {
  tileUrl: '',
  geocoderUrl: '/map/geocoder',
  convertUrl: '/map/convert',
  logoUrl: '',
  key: 'k1',
  center,
};
const fetching = vi.fn<typeof fetch>();

beforeEach(() => {
  configureMap(service);
  vi.stubGlobal('fetch', fetching);
});

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

it('asks the map service', async () => {
  fetching.mockResolvedValue(Response.json(center));
  expect(await mapAnswers.geocoderGetPoint('中山路&1号', 'Vessa市')).toEqual(center);
  // The configured address is relative, and URL can't parse that without a base. The & in the
  // street name must arrive escaped, or it would cut the address parameter short.
  const address = new URL(String(fetching.mock.lastCall![0]), 'http://localhost');
  expect(Object.fromEntries(address.searchParams)).toEqual({ address: '中山路&1号', city: 'Vessa市', ak: 'k1' });
});

it.each([
  ['no network', () => Promise.reject(new TypeError('Failed to fetch'))],
  ['an error of the service', () => Promise.resolve(new Response('{}', { status: 500 }))],
  ['a page in place of an answer', () => Promise.resolve(new Response('<html>'))],
  ['a used up quota', () => Promise.resolve(Response.json({ status: 4, message: '配额已用完', result: {} }))],
])('gives nothing after %s', async (_, reply) => {
  // An implementation builds a new Response for every call. One shared Response would fail at the
  // second call for another reason, as its body can be read just once.
  fetching.mockImplementation(reply);
  expect(await mapAnswers.geocoderGetLocation(center)).toBeNull();
  expect(await mapAnswers.geocoderGetPoint('中山路', 'Vessa市')).toBeNull();
  expect(await mapAnswers.convertorTranslate(center)).toBeNull();
});

it('tells nobody the position where a build has no map service', async () => {
  configureMap({ geocoderUrl: '' });
  // The mock is shared by all tests here, so calls of earlier ones have to be dropped before none
  // can be expected.
  fetching.mockClear();
  expect(await mapAnswers.geocoderGetLocation(center)).toBeNull();
  expect(fetching).not.toHaveBeenCalled();
});

it('gives nothing after five seconds of silence', async () => {
  vi.useFakeTimers();
  // This fetch ends only when its signal is aborted, so the answer depends on the time limit
  // alone.
  fetching.mockImplementation(
    (_, init) => new Promise((_resolve, reject) => init!.signal!.addEventListener('abort', () => reject(new Error()))),
  );
  const answered = vi.fn();
  mapAnswers.convertorTranslate(center).then(answered);
  // At 4999 ms the promise must still be pending; the one millisecond more reaches the limit of
  // 5000.
  await vi.advanceTimersByTimeAsync(4999);
  expect(answered).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1);
  expect(answered).toHaveBeenCalledWith(null);
});
