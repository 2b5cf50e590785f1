/*
 * Drives a simulated phone through whole recordings: fixes are handed to the watch that the app
 * has opened, fake time passes, and the pieces given to the mocked upload are examined.
 * MyLocationInfo and MySession live through all tests, so a test has to end its drive and put back
 * what it changed. The scenarios cover lost networks, pauses, clock changes, logouts and long
 * gaps, and mostly compare the number of points per piece with the length of the drive in metres.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { MapFix } from '../../../src/client/core/map/MapGeolocation';
import type { Failure, Fix } from '../../../src/platform/shell';
import type { MyRoadLineInfo } from '../../../src/shared/model/cb/MyRoadLineInfo';
import { UUser } from '../../../src/shared/model/UUser';
import { stubStorage } from '../../support/memoryStorage';

/**
 * The mock factories below are moved above the imports, so the functions they use must be created
 * with vi.hoisted to exist by then.
 */
const { road, user, geocode } = vi.hoisted(() => ({
  road: { getRoadLineNum: vi.fn(), uploadMyRoadLine: vi.fn() },
  user: { current: vi.fn() },
  geocode: vi.fn(),
}));
vi.mock('../../../src/client/core/MyRPC', () => ({ MyRPC: { road: () => road, user: () => user } }));
vi.mock('../../../src/client/core/map/MapApi', () => ({ MapApi: { geocoderGetLocation: geocode } }));
vi.mock('../../../src/client/core/ui/dialog/MessageDialog', () => ({}));
vi.mock('../../../src/client/core/ui/dialog/Toast', () => ({}));
vi.spyOn(console, 'warn').mockReturnValue();
stubStorage();

/**
 * Set while the app watches the position and null after it has let go, which lets tests feed fixes
 * and also see that the watch was released.
 */
let watch: { onFix(fix: Partial<Fix>): void; onFailure(failure: Failure): void } | null = null;
vi.stubGlobal('NativeProxy', { gpsCoorType: () => 'mapll' });
const shellEvents = new Map<string, () => void>();
vi.stubGlobal('phoneShell', {
  listen(event: string, listener: () => void) {
    shellEvents.set(event, listener);
    return () => {};
  },
  // Waits for whileAsked first, so that a test can change place and clock between the question and
  // the answer.
  async getPosition() {
    await whileAsked();
    return { longitude: 114, latitude, accuracy: 8 };
  },
  watchPosition(_: unknown, onFix: (fix: Partial<Fix>) => void, onFailure: (failure: Failure) => void) {
    watch = { onFix, onFailure };
    return () => {
      watch = null;
    };
  },
});
/**
 * Loaded after the globals are stubbed, so that these modules meet the simulated phone from the
 * start.
 */
const { MySession } = await import('../../../src/client/core/MySession');
const { MyShellEventManager } = await import('../../../src/client/core/MyShellEventManager');
const { restoreLogin } = await import('../../../src/client/core/session/restoreLogin');
const { rememberLogin } = await import('../../../src/store/LocalUserInfo');
const { MyLocationInfo } = await import('../../../src/client/location/common/MyLocationInfo');

vi.useFakeTimers({ now: new Date('2024-05-12T08:00+08:00') });
/**
 * The async variant also lets promises settle between the timers. Passing 0 seconds serves to
 * finish an upload that has just begun.
 */
const pass = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000);
let latitude = 30;
let whileAsked = async () => {};

/** 55 m to the north every five seconds. */
async function drive(fixes: number, accuracy = 8) {
  for (let fix = 0; fix < fixes; fix++) {
    latitude += 0.0005;
    watch!.onFix({ longitude: 114, latitude, accuracy, heading: 0, speed: 0 });
    await pass(5);
  }
}

function start() {
  MyLocationInfo.startWatch();
  MyLocationInfo.startRoadLineRecording();
}

async function stop() {
  MyLocationInfo.stopRoadLineRecording();
  await pass(0);
}

/**
 * Counts calls, including those that were rejected: a retry appears as a further piece.
 */
const pieces = (): MyRoadLineInfo[] => road.uploadMyRoadLine.mock.calls.map(([piece]) => piece);
const lengths = () => pieces().map(({ distance }) => Math.round(Number(distance)));
const sizes = () => pieces().map(({ packedPoints }) => packedPoints?.split('#').length ?? 0);

beforeEach(async () => {
  // By then the last test's place counts no more.
  await pass(130);
  road.getRoadLineNum.mockReset().mockResolvedValue(7);
  road.uploadMyRoadLine.mockReset().mockResolvedValue(undefined);
  geocode.mockReset().mockResolvedValue({ addressComponents: { street: '中山路' } });
  MySession.logIn(new UUser({ userId: 17 }));
});

// Fixes come at 0, 5, ... 75 s. The first minute holds 12; of the other four the one with accuracy
// 101 is dropped, as 100 is the limit. Points are sent once, but length and duration are those of
// the whole drive so far: 15 legs of 55.6 m make 834 m. The server's number 7 makes this drive
// 0008.
test('a drive goes up every minute and ends with a logout; rough fixes are no part of it', async () => {
  const end = new Date(Date.now() + 75_000);
  start();
  await drive(13, 100);
  await drive(1, 101);
  await drive(2);
  MySession.logOut();
  await pass(0);
  expect(road.getRoadLineNum.mock.calls).toEqual([['MyRoadLine_17_20240512']]);
  expect(sizes()).toEqual([12, 3]);
  const both = { lineName: '17_20240512_0008', appName: 'Lunvik', startAddress: '中山路', linePoints: null };
  expect(pieces()).toMatchObject([
    { ...both, timeLength: '55', endTime: null, endAddress: null },
    { ...both, timeLength: '75', endTime: end, endAddress: '中山路' },
  ]);
  expect(Number(pieces()[1].distance)).toBeCloseTo(834, 0);
  // The fixes report speed 0, so the 11.1 is worked out from the way: 55.6 m in 5 s.
  expect(pieces()[0].packedPoints!.split('#')[1]).toMatch(/speed:11\.1\d+,accuracy:100,heading:0,altitude:null$/);
  expect(watch).toBeNull();
});

test('nothing is lost to a missing name, a silent geocoder or a failed upload', async () => {
  road.getRoadLineNum.mockRejectedValueOnce(new Error()).mockRejectedValueOnce(new Error());
  road.uploadMyRoadLine.mockRejectedValueOnce(new Error());
  geocode.mockResolvedValue(null);
  start();
  await drive(26);
  await stop();
  // The 12 points of the failed upload go again with the next 12, and the stop sends the last two.
  expect(sizes()).toEqual([12, 24, 2]);
  expect(pieces()[2]).toMatchObject({ startAddress: null, startTime: expect.any(Date), endTime: expect.any(Date) });
});

test('what comes during an upload is sent once, also when the drive ends meanwhile', async () => {
  // The upload starts after a minute and takes until 90 s, while the drive ends at 75 s. The three
  // remaining points have to wait for it instead of being lost or sent with the first twelve
  // again.
  road.uploadMyRoadLine.mockImplementationOnce(() => new Promise((resolve) => setTimeout(resolve, 30_000)));
  start();
  await drive(15);
  await stop();
  await pass(30);
  expect(sizes()).toEqual([12, 3]);
});

test('a drive that ends without a network waits for it, and the next one for its number', async () => {
  start();
  await drive(5);
  MyShellEventManager.setOnline(false);
  await stop();
  start();
  await pass(10);
  expect([sizes(), road.getRoadLineNum.mock.calls.length]).toEqual([[], 1]);
  // What is driven meanwhile belongs to no drive.
  latitude += 0.05;
  // The network says that it is there before it carries anything.
  road.uploadMyRoadLine.mockRejectedValueOnce(new Error());
  MyShellEventManager.setOnline(true);
  await pass(10);
  await stop();
  // Both calls carry the same drive, first refused and then repeated: five fixes make four legs,
  // or 222 m. The second drive got no fix and sends nothing, but it does ask for its number once
  // the network is back.
  expect([sizes(), road.getRoadLineNum.mock.calls.length]).toEqual([[5, 5], 2]);
  expect(lengths()).toEqual([222, 222]);
});

test('a drive that begins before the login has come is that of the remembered user', async () => {
  const remembered = new UUser({ userId: 17, loginKey: 'key' });
  MySession.logOut();
  rememberLogin(remembered);
  user.current.mockRejectedValue(new Error('lost'));
  // The login is still being restored when the drive starts, and the request for the user fails.
  // The id for the name can come from the remembered record alone.
  restoreLogin().catch(() => {});
  await pass(2);
  start();
  await drive(5);
  MySession.logIn(remembered);
  await stop();
  expect(pieces()).toMatchObject([{ lineName: '17_20240512_0008', endTime: expect.any(Date) }]);
});

// Two fixes make a single leg of 55.6 m. The guest drives far enough, so there it is the missing
// login that prevents the upload.
test.each([
  ['shorter than 100 m', 2, true],
  ['of a guest', 14, false],
])('a drive %s is not sent', async (_, fixes, isLoggedIn) => {
  if (!isLoggedIn) MySession.logOut();
  start();
  await drive(fixes);
  await pass(60);
  await stop();
  expect(sizes()).toEqual([]);
});

test('a clock that is set back makes no drive longer, and its times go on', async () => {
  start();
  await drive(10);
  vi.setSystemTime(Date.now() - 60_000);
  await drive(10);
  await stop();
  // 19 legs of 55.6 m give 1056 m. The time counts nine steps of 5 s before the jump and nine
  // after it; the step across the jump adds nothing, hence 90.
  expect([lengths().at(-1), pieces().at(-1)!.timeLength]).toEqual([1056, '90']);
});

test('after ten minutes in another app the mark is where the user is, and the next drive begins without a leg', async () => {
  start();
  await drive(4);
  shellEvents.get('pause')!();
  latitude += 0.11;
  await pass(600);
  shellEvents.get('resume')!();
  watch!.onFailure({ code: 3, message: '' });
  // The failure after the break hasn't touched the four points recorded before it.
  expect(MyLocationInfo.recording!.track).toHaveLength(4);
  await drive(4);
  expect(MyLocationInfo.lastPlace()!.latitude).toBe(latitude);
  await stop();
  // The second piece has no points and closes the first drive. Four fixes make three legs, 167 m,
  // on either side, so the 0.11 degrees of the break are in neither drive.
  expect([sizes(), lengths()]).toEqual([
    [4, 0, 4],
    [167, 167, 167],
  ]);
});

test('a phone that sleeps as a drive ends adds nothing to it', async () => {
  start();
  await drive(4);
  // The last position is asked for while stopping. It arrives three minutes and 0.03 degrees later
  // and must not lengthen the drive beyond its three legs.
  whileAsked = async () => {
    latitude += 0.03;
    vi.setSystemTime(Date.now() + 180_000);
  };
  await stop();
  whileAsked = async () => {};
  expect(lengths()).toEqual([167]);
});

test('a drive outlasts five minutes without a fix, but no more', async () => {
  start();
  await drive(3);
  const isRecordingAfter = async (seconds: number) => {
    await pass(seconds);
    watch!.onFailure({ code: 3, message: '' });
    return MyLocationInfo.recording !== null;
  };
  // The last fix came 5 s before drive returned, so after 295 s it is exactly 300 s old and the
  // drive goes on; one second more ends it at the next failure.
  expect([await isRecordingAfter(295), await isRecordingAfter(1)]).toEqual([true, false]);
  await pass(0);
  expect(pieces().at(-1)!.endTime).not.toBeNull();
});

test('after a drive that was lost in a tunnel the open map records the next one, but none after its end', async () => {
  MyLocationInfo.mapScreen = { onFirstFix() {}, onPositionError() {}, requestServerDate() {} } as never;
  vi.spyOn(MyLocationInfo, 'isPositionScreenShown').mockReturnValue(true);
  start();
  await drive(3);
  await pass(301);
  watch!.onFailure({ code: 3, message: '' });
  expect(MyLocationInfo.recording).toBeNull();
  // With the map shown, the next fix begins a new drive by itself. After a stop by hand it
  // doesn't, as the single fix below shows.
  await drive(3);
  expect(MyLocationInfo.recording!.track).toHaveLength(3);
  MyLocationInfo.stopRoadLineRecording();
  await drive(1);
  expect(MyLocationInfo.recording).toBeNull();
  // Screen, spy and watch would otherwise stay in place for the tests that follow.
  vi.restoreAllMocks();
  MyLocationInfo.mapScreen = null;
  MyLocationInfo.releaseWatch();
});

test('a place is believed for two minutes; a rough fix gives way, and a jump needs the next fix to confirm it', async () => {
  const whereAfter = async (seconds: number, lat?: number, accuracy = 8) => {
    await pass(seconds);
    if (lat) MyLocationInfo.note({ longitude: 114, latitude: lat, accuracy } as MapFix);
    return MyLocationInfo.whereNow()?.latitude;
  };
  // The rough 40 is taken because nothing better is known, and gives way to 40.001. Accuracy 101
  // can't replace a good place. The first jump to 41 is refuted by 40.003; the second is confirmed
  // by 41.001 and accepted. That place still holds after 120 s and is gone a second later.
  expect([
    await whereAfter(0),
    await whereAfter(0, 40, 800),
    await whereAfter(5, 40.001),
    await whereAfter(5, 40.002, 101),
    await whereAfter(5, 41),
    await whereAfter(5, 40.003),
    await whereAfter(5, 41),
    await whereAfter(5, 41.001),
    await whereAfter(120),
    await whereAfter(1),
  ]).toEqual([undefined, 40, 40.001, 40.001, 40.001, 40.003, 40.003, 41.001, 41.001, undefined]);
});

test('a drive ends after two hours, but not while the map is shown', async () => {
  MyLocationInfo.mapScreen = {} as never;
  start();
  // 7300 s is past the limit of 7200, yet the shown map keeps the drive open. Once the map is
  // gone, a minute is enough to end the drive and release the watch.
  await pass(7300);
  expect(MyLocationInfo.recording).not.toBeNull();
  MyLocationInfo.mapScreen = null;
  await pass(60);
  expect([MyLocationInfo.recording, watch]).toEqual([null, null]);
});
