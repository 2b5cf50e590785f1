import { beforeEach, expect, it, vi } from 'vitest';
import { installMap } from '../../support/mapStandIn';

installMap();
const { MapGeolocation } = await import('../../../src/client/core/map/MapGeolocation');

const coordinates = { latitude: 30.6, longitude: 114.3, accuracy: 12, heading: 90 };
const getPosition = vi.fn(async () => coordinates);
const standAt = (latitude: number) => getPosition.mockResolvedValue({ ...coordinates, latitude });

beforeEach(() => {
  // Emptied in place, so that whoever holds this array sees it empty too.
  mapStandIn.questions.length = 0;
  getPosition.mockReset();
  standAt(coordinates.latitude);
  Object.assign(globalThis, { phoneShell: { getPosition }, NativeProxy: undefined });
});

/** Starts a request and gives the question that it puts to the converter. */
async function ask() {
  const position = MapGeolocation.getCurrentPosition({ timeout: 0, maximumAge: 2000 });
  // The question comes only after the phone has answered. The wait expects exactly one, so the
  // list has to be empty before ask is called.
  await vi.waitFor(() => expect(mapStandIn.questions).toHaveLength(1));
  return { position, question: mapStandIn.questions[0]! };
}

it('moves a GPS position onto the map', async () => {
  const { position, question } = await ask();
  expect(question).toMatchObject({ name: 'convertorTranslate', about: [{ lng: 114.3, lat: 30.6 }] });
  question.answer({ lng: 114.312, lat: 30.603 });
  // The result carries the moved coordinates, and own keeps those that the phone told.
  expect(await position).toEqual({ ...coordinates, latitude: 30.603, longitude: 114.312, own: coordinates });
  expect(getPosition).toHaveBeenCalledWith({ maximumAge: 2000 });
});

it('works the shift out itself while the converter is out of reach, and asks it again each time', async () => {
  // Some 11 km from the place of the test before, so the shift learned there isn't used here.
  standAt(30.7);
  const estimate = { longitude: expect.closeTo(114.312, 3), latitude: expect.closeTo(30.703, 2) };
  const { position, question } = await ask();
  question.answer(null);
  expect(await position).toMatchObject(estimate);

  mapStandIn.questions.length = 0;
  const again = await ask();
  // Settles although the second question is still open: after a failure the estimate is given
  // without waiting.
  expect(await again.position).toMatchObject(estimate);
  // The late answer is still learned. It moves 30.7 by 0.004, so 30.7015 becomes 30.7055 below
  // without another question.
  again.question.answer({ lng: 114.313, lat: 30.704 });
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

/** Gives what tells a fix of the phone's watch, and what hears it in the map's coordinates. */
function watch() {
  let tell = (_: unknown) => {};
  // The phone's watch hands over its listener here, which replaces the empty one above.
  const watchPosition = (_: unknown, onFix: typeof tell) => {
    tell = onFix;
    return () => {};
  };
  Object.assign(globalThis, { phoneShell: { watchPosition } });
  const onFix = vi.fn();
  MapGeolocation.watchPosition({}, onFix, () => {});
  return { tell: (latitude: number) => tell({ ...coordinates, latitude }), onFix };
}

/**
 * A timer runs after all promise callbacks that are ready, so what was on its way has been heard
 * by then.
 */
const turn = () => new Promise((resolve) => setTimeout(resolve));

it('tells the fixes of a drive at once and in their order, however slow the converter is', async () => {
  const { tell, onFix } = watch();
  const { questions } = mapStandIn;
  /** What is heard of these fixes before the converter says any more, and how often it has been asked by then. */
  const hear = async (...latitudes: number[]) => {
    onFix.mockClear();
    for (const latitude of latitudes) tell(latitude);
    await turn();
    return [onFix.mock.calls.map(([{ own }]) => own.latitude), questions.length];
  };
  const answer = async () => {
    const { about, answer } = questions.at(-1)!;
    const [{ lng, lat }] = about as [{ lng: number; lat: number }];
    // The converter shifts 0.01 degree to the east, and hear then tells what this has set free.
    answer({ lng: lng + 0.01, lat });
    return hear();
  };
  // Both fixes wait for one question, and its answer lets them out in order.
  expect(await hear(20, 20.001)).toEqual([[], 1]);
  expect(await answer()).toEqual([[20, 20.001], 1]);
  // The known shift serves these at once, while the converter is asked again in the background.
  expect(await hear(20.003, 20.005, 20.016)).toEqual([[20.003, 20.005, 20.016], 2]);
  expect(onFix.mock.lastCall).toMatchObject([{ longitude: expect.closeTo(114.31, 6), latitude: 20.016 }]);
  // So far away another shift holds, but a phone that was wrong there is soon right again.
  expect(await hear(20.5, 20.017)).toEqual([[20.017], 2]);
  // The fix at 20.5 was overtaken by 20.017, so its answer brings nothing more; telling it now
  // would break the order.
  expect(await answer()).toEqual([[], 2]);
  expect(await hear(20.501)).toEqual([[], 3]);
  expect(await answer()).toEqual([[20.501], 3]);
});

it('drops a watched fix that was on its way while the phone slept, and goes on with the next', async () => {
  const { tell, onFix } = watch();
  // Only the date is faked, as turn needs a real setTimeout.
  vi.useFakeTimers({ toFake: ['Date'] });
  for (const seconds of [180, 5]) {
    // Far from each other: near a place that it has told, the converter isn't waited for.
    tell(seconds);
    // The answer arrives 180 seconds after the first fix, which is then dropped, and 5 seconds
    // after the second, which is told.
    vi.setSystemTime(Date.now() + seconds * 1000);
    mapStandIn.questions.at(-1)!.answer({ lng: 114 + seconds / 1000, lat: 30 });
    await turn();
  }
  vi.useRealTimers();
  expect(onFix.mock.calls).toMatchObject([[{ longitude: 114.005 }]]);
});
