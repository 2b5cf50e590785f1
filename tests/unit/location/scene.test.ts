/*
 * Checks which latitude an accident report ends up with when photos are taken, and taken again, at
 * several places. Each case plays a short story with locate, pass and take, which move the mocked
 * fix, the fake clock and the stored photos, and call placeScene after each change as the app
 * would be expected to notice it. The report collects the result in acLat, which is compared with
 * the latitude of the expected place.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { LinePoint } from '../../../src/shared/model/LinePoint';
import { PicEvidenceRequest } from '../../../src/shared/model/PicEvidenceRequest';

/** What the phone has last told. */
let fix: LinePoint | null = null;
// Calls to vi.mock are hoisted above the imports, so fix and isRecent may be read only inside
// whereNow, which runs later. The real isRecent decides, so a fix grows too old here as the clock
// moves on.
vi.mock('../../../src/client/location/common/MyLocationInfo', () => ({
  MyLocationInfo: { whereNow: () => (fix && isRecent(fix) ? fix : null) },
}));
const { isRecent } = await import('../../../src/client/location/common/fixRules');
const { clientFactory } = await import('../../../src/client/core/MyFactoryImpl');
const { placeScene } = await import('../../../src/client/location/accident/scene');
const { accidentPhotoParams, lastReportParams } = await import('../../../src/client/location/params');

// The clock is faked as well, so pass also ages the timestamps that locate has set.
vi.useFakeTimers();
let report: PicEvidenceRequest;

const pass = (seconds: number) => vi.advanceTimersByTime(seconds * 1000);

function locate(latitude: number, accuracy = 10): void {
  fix = new LinePoint({ latitude, longitude: 114, accuracy, timestamp: new Date() });
  placeScene(report);
}

/** One that stands there already is deleted first. */
function take(...slots: number[]): void {
  for (const slot of slots) {
    // The order matters: placeScene first sees the report without this photo, is then told the
    // slot being taken, and only after that is the photo stored.
    clientFactory.removeParams(accidentPhotoParams[slot]!);
    placeScene(report);
    placeScene(report, slot);
    clientFactory.putParam(accidentPhotoParams[slot]!, 'jpeg');
  }
}

beforeEach(() => {
  fix = null;
  report = new PicEvidenceRequest();
  // The factory outlives a case, so what it holds from the last one has to go.
  clientFactory.removeParams(...lastReportParams);
});

const [road, scene, home] = [30, 30.01, 30.1];

// The third column is a function because its steps need the report that beforeEach makes. In the
// last row, for example, photo 0 is taken at 30.01, and 150 seconds later photos 1, 2 and 0 follow
// without a new fix; the place stays 30.01.
test.each([
  ['was known when the first photo was taken', scene, () => [locate(scene), pass(10), take(0), locate(home)]],
  ['follows one from the drive', scene, () => [locate(road), pass(11), take(0), locate(scene), locate(home)]],
  [
    'has only the second photo found, long after a rough one',
    scene,
    () => [locate(road, 800), take(0), pass(600), locate(scene), take(1)],
  ],
  [
    'is that of the photo that was not taken again at home',
    scene,
    () => [locate(scene), take(0, 1, 2), pass(3600), locate(home), take(0, 1)],
  ],
  [
    'was only roughly known, as the exact one is that of a photo from home',
    scene,
    () => [locate(scene, 800), take(0, 1, 2), pass(3600), locate(home), take(0)],
  ],
  [
    'is the new one, since all photos were taken again',
    home,
    () => [locate(scene), take(0, 1, 2), pass(3600), locate(home), take(2, 0), locate(road), take(1)],
  ],
  [
    'is the new one, which the first photo there has found a moment later',
    home,
    () => [locate(scene), take(0, 1, 2), pass(180), take(0), pass(1), locate(home), take(1, 2)],
  ],
  [
    'only the first photo has found in a garage, where it was taken again',
    scene,
    () => [locate(scene), take(0), pass(150), take(1, 2, 0)],
  ],
])('an accident is reported at the place that %s', (_, place, happen) => {
  happen();
  expect(report.acLat).toBe(String(place));
});
