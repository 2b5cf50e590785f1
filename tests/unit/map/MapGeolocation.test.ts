import { beforeEach, expect, it, vi } from 'vitest';
import { installMap } from '../../support/mapStandIn';

installMap();
const { MapGeolocation } = await import('../../../src/client/core/map/MapGeolocation');

const coordinates = { latitude: 30.6, longitude: 114.3, accuracy: 12, heading: 90 };
const getPosition = vi.fn(async () => coordinates);
const standAt = (latitude: number) => getPosition.mockResolvedValue({ ...coordinates, latitude });

beforeEach(() => {
  mapStandIn.questions.length = 0;
  getPosition.mockReset();
  standAt(coordinates.latitude);
  Object.assign(globalThis, { phoneShell: { getPosition }, NativeProxy: undefined });
});

/** Starts a request and gives the question that it puts to the converter. */
async function ask() {
  const position = MapGeolocation.getCurrentPosition({ timeout: 0, maximumAge: 2000 });
  await vi.waitFor(() => expect(mapStandIn.questions).toHaveLength(1));
  return { position, question: mapStandIn.questions[0]! };
}

it('moves a GPS position onto the map', async () => {
  const { position, question } = await ask();
  expect(question).toMatchObject({ name: 'convertorTranslate', about: [{ lng: 114.3, lat: 30.6 }] });
  question.answer({ lng: 114.312, lat: 30.603 });
  expect(await position).toEqual({ ...coordinates, latitude: 30.603, longitude: 114.312, own: coordinates });
  expect(getPosition).toHaveBeenCalledWith({ maximumAge: 2000 });
});

it('works the shift out itself while the converter is out of reach, and keeps only what that has told', async () => {
  standAt(30.7);
  const estimate = { longitude: expect.closeTo(114.312, 3), latitude: expect.closeTo(30.703, 2) };
  const { position, question } = await ask();
  question.answer(null);
  expect(await position).toMatchObject(estimate);

  mapStandIn.questions.length = 0;
  const again = await ask();
  again.question.answer({ lng: 114.313, lat: 30.704 });
  expect(await again.position).toMatchObject({ longitude: 114.313, latitude: 30.704 });
  standAt(30.7015);
  expect(await MapGeolocation.getCurrentPosition()).toMatchObject({
    longitude: 114.313,
    latitude: expect.closeTo(30.7055, 6),
  });
  expect(mapStandIn.questions).toHaveLength(1);
});

it("leaves a position alone that is in the map's coordinates already", async () => {
  Object.assign(globalThis, { NativeProxy: { gpsCoorType: () => 'mapll' } });
  expect(await MapGeolocation.getCurrentPosition()).toMatchObject(coordinates);
  expect(mapStandIn.questions).toEqual([]);
});

it('drops a watched fix that was on its way while the phone slept, and goes on with the next', async () => {
  let tell = (_: unknown) => {};
  const watchPosition = (_: unknown, onFix: typeof tell) => {
    tell = onFix;
    return () => {};
  };
  Object.assign(globalThis, { phoneShell: { watchPosition } });
  const onFix = vi.fn();
  MapGeolocation.watchPosition({}, onFix, () => {});
  vi.useFakeTimers({ toFake: ['Date'] });
  for (const seconds of [180, 5]) {
    // Far from each other: near a place that it has told, the converter isn't asked.
    tell({ ...coordinates, latitude: seconds });
    vi.setSystemTime(Date.now() + seconds * 1000);
    mapStandIn.questions.at(-1)!.answer({ lng: 114 + seconds / 1000, lat: 30 });
    await new Promise((resolve) => setTimeout(resolve));
  }
  vi.useRealTimers();
  expect(onFix.mock.calls).toMatchObject([[{ longitude: 114.005 }]]);
});
