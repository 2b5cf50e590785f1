/*
 * Plays whole shared trips through MyLocationInfo, with server, dialogs, storage and phone
 * replaced and the clock faked. Positions enter through note and onPosition, the timers upload
 * them through shareMyRoadLine, and the tests read the uploaded pieces back from the calls of that
 * mock. MyLocationInfo is one object for all tests, so beforeEach ends the last trip, resets the
 * mocks and notes a first position before the next begins.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { UUser } from '../../../src/shared/model/UUser';
import { stubStorage } from '../../support/memoryStorage';

/**
 * The factories of vi.mock run before the module's own constants exist, so what they use has to be
 * made with vi.hoisted.
 */
const server = vi.hoisted(() => ({ getRoadLineNum: vi.fn(), shareMyRoadLine: vi.fn(), newExp: vi.fn() }));
vi.mock('../../../src/client/core/MyRPC', () => ({ MyRPC: { road: () => server, user: () => server } }));
vi.mock('../../../src/client/core/map/MapApi', () => ({}));
/**
 * Stands for the open dialog: the mocks below store its two answers here, and a test gives one by
 * calling goOn or end.
 */
const question = vi.hoisted(() => ({ isShown: false, end: () => {}, goOn: () => {} }));
vi.mock('../../../src/client/core/ui/dialog/MessageDialog', () => ({
  MessageDialog: {
    get isShown() {
      return question.isShown;
    },
    setCancelHandler(end: () => void) {
      question.end = end;
      return { setBackHandler() {} };
    },
  },
}));
vi.mock('../../../src/client/core/ui/dialog/Dialogs', () => ({
  Dialogs: {
    confirm(_title: string, _text: string, goOn: () => void) {
      Object.assign(question, { isShown: true, goOn });
    },
  },
}));
vi.mock('../../../src/client/core/ui/dialog/Toast', () => ({}));
vi.spyOn(console, 'warn').mockReturnValue();
stubStorage();
vi.stubGlobal('phoneShell', {
  // The phone itself tells no position, so the fixes are just those that a test passes in.
  getPosition: () => Promise.reject(3),
  watchPosition: () => () => {},
  listen: () => () => {},
});
const { MySession } = await import('../../../src/client/core/MySession');
const { MyLocationInfo } = await import('../../../src/client/location/common/MyLocationInfo');

vi.useFakeTimers({ now: new Date('2024-05-12T08:00+08:00') });
// Sixteen bytes of 10 become the hex text 0a sixteen times, which makes the end of the line name
// predictable.
vi.spyOn(crypto, 'getRandomValues').mockImplementation((bytes) => (bytes as Uint8Array).fill(10) as never);
/**
 * The mocked server answers 2 when asked for the line number, and the name carries the next one,
 * padded to 0003.
 */
const lineName = `17_20240512_0003_${'0a'.repeat(16)}`;
/**
 * The async form also lets promises settle between timers, which uploads need in order to finish.
 */
const pass = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000);
const pieces = () => server.shareMyRoadLine.mock.calls.map(([piece]) => piece);
const mapScreen = { onSharingStopped: vi.fn(), onPositionError() {} };
let latitude = 30;
const fix = () => ({ longitude: 114, latitude, accuracy: 8 }) as never;

/** 55 m to the north every five seconds. */
async function drive(seconds: number) {
  // Each round sends its fix after four seconds and leaves one more for what follows, so fixes
  // don't fall together with the ten-second uploads.
  for (let passed = 0; passed < seconds; passed += 5) {
    await pass(4);
    latitude += 0.0005;
    MyLocationInfo.onPosition(fix());
    await pass(1);
  }
}

beforeEach(() => {
  // Comes before the mocks are reset, so calls that it makes at once aren't counted for the next
  // test.
  MyLocationInfo.resetTripSharing();
  for (const call of [...Object.values(server), mapScreen.onSharingStopped]) call.mockReset().mockResolvedValue(2);
  MySession.loginUser = new UUser({ userId: 17 });
  MyLocationInfo.note(fix());
  MyLocationInfo.mapScreen = mapScreen as never;
});

test('uploads come every ten seconds, then every minute, and a failed one loses no point', async () => {
  expect(await MyLocationInfo.startTripSharing()).toBe('shared');
  expect(server.getRoadLineNum.mock.calls).toEqual([['ShareMyRoadLineInfo_17_20240512']]);
  expect(MyLocationInfo.shareLineName).toBe(lineName);
  expect(pieces()).toMatchObject([{ distance: '0.0' }]);
  // The first upload is through already, so this failure hits the second one, ten seconds into the
  // trip.
  server.shareMyRoadLine.mockRejectedValueOnce(new Error('lost'));
  await drive(190);
  expect(pieces().map(({ lastModified, startTime }) => (lastModified - startTime) / 1000)).toEqual([
    0, 10, 20, 30, 40, 50, 60, 70, 130, 190,
  ]);
  // The third piece repeats the points of the second, whose upload failed.
  expect(pieces()[2].packedPoints).toContain(pieces()[1].packedPoints);
});

test('a trip that is stopped before its first upload is answered does not count as shared', async () => {
  // Stopping inside the mock puts the stop between the request and its answer.
  server.shareMyRoadLine.mockImplementation(async () => MyLocationInfo.stopTripSharing());
  expect(await MyLocationInfo.startTripSharing()).toBe('dropped');
});

// The last column counts legs of about 55.6 m. Four come from the first 20 seconds. After ten
// minutes the first new fix adds none and the next three add one each, which gives 7. With a yes,
// the fixes before the answer and the first one after it add none, so 5; with a no it stays at 4.
test.each([
  ['ten minutes', 600, null, 7],
  ['an hour and a yes', 3600, () => question.goOn(), 5],
  ['an hour and a no', 3600, () => question.end(), 4],
])('after %s without a fix a trip goes on under its name, or ends, without a leg', async (_, seconds, answer, legs) => {
  await MyLocationInfo.startTripSharing();
  await drive(20);
  await pass(seconds);
  // This is about 12 km, so a leg across the gap would add some 220 to the count.
  latitude += 0.11;
  await drive(10);
  expect(question.isShown).toBe(answer !== null);
  if (answer) {
    // While the question is open, the newest fix isn't uploaded.
    expect(pieces().at(-1).packedPoints).not.toContain(`latitude:${latitude}`);
    answer();
    question.isShown = false;
  }
  await drive(10);
  MyLocationInfo.stopTripSharing();
  await pass(1);
  expect(pieces().at(-1)).toMatchObject({ lineName, endTime: expect.any(Date) });
  expect(Math.round(Number(pieces().at(-1).distance) / 55.6)).toBe(legs);
});

test('a short trip ends without experience when the position is lost, and the map hears why', async () => {
  await MyLocationInfo.startTripSharing();
  await drive(5);
  await pass(301);
  MyLocationInfo.onPositionError({ code: 3, message: '' });
  await pass(1);
  expect(mapScreen.onSharingStopped.mock.calls).toEqual([[true]]);
  expect(pieces().at(-1).endTime).toBeInstanceOf(Date);
  expect(server.newExp).not.toHaveBeenCalled();
});

test('a trip whose link friends have doesn’t go on with the next screen once it has ended', async () => {
  await MyLocationInfo.startTripSharing();
  MyLocationInfo.keepTripSharing();
  MyLocationInfo.stopTripSharing();
  // The trip was kept for the next screen but stopped afterwards, and the stop has to win.
  MyLocationInfo.goOnSharing();
  expect(MyLocationInfo.sharing).toBeNull();
});

test('after two hours a trip ends, but not while the map is shown', async () => {
  await MyLocationInfo.startTripSharing();
  // A little over two hours; the trip lives on because beforeEach has set a map screen.
  await pass(7300);
  expect(MyLocationInfo.sharing).not.toBeNull();
  MyLocationInfo.mapScreen = null;
  await pass(60);
  expect(MyLocationInfo.sharing).toBeNull();
});
