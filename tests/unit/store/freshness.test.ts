/*
 * Checks how long stored lists and road conditions stay usable, with a stubbed storage and a faked
 * clock. Tests of an age save at one instant, move the clock and load again, so that an expired
 * item shows as null. Road conditions are also remembered by their module, so a helper imports it
 * anew to tell memory from storage.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { AllRoadInfo } from '../../../src/shared/model/AllRoadInfo';
import { MvrInstallPoint } from '../../../src/shared/model/hljs/MvrInstallPoint';
import {
  InspectionSite,
  loadInspectionSites,
  loadLicenceOffices,
  saveInspectionSites,
} from '../../../src/store/InspectionSiteInfo';
import { loadInstallPoints, saveInstallPoints } from '../../../src/store/LocalMvrInstallPointInfo';
import { stubStorage } from '../../support/memoryStorage';

const now = 1418868000000;
const day = 86_400_000;
const storage = stubStorage();

beforeEach(() => {
  storage.clear();
  vi.useFakeTimers({ now });
});

// The two differ in what they make of a time in the future.
test.each([
  [0, true, true],
  [day, true, true],
  [day + 1, false, false],
  [-1, false, true],
])('a list %i ms old: installation points %s, inspection stations %s', (age, pointsHold, sitesHold) => {
  saveInstallPoints([new MvrInstallPoint()], 'C');
  saveInspectionSites([new InspectionSite()]);
  // Age -1 puts the clock one millisecond before the save. Exactly 86,400,000 ms still counts as
  // fresh, one more doesn't.
  vi.setSystemTime(now + age);
  expect(!!loadInstallPoints('C')).toBe(pointsHold);
  expect(!!loadInspectionSites()).toBe(sitesHold);
});

test('licence offices come from what earlier versions stored', () => {
  const key = 'jszhzSiteInfo.{"sites":[]}';
  storage.setItem(key, `{"lastModified":"${now}","sites":[{"title":"a"}]}`);
  expect(loadLicenceOffices()).toEqual([new InspectionSite({ title: 'a' })]);
  storage.setItem(key, `{"lastModified":"${now}","sites":[]}`);
  // An empty list counts as nothing stored, even with a current time.
  expect(loadLicenceOffices()).toBeNull();
});

describe('road conditions', () => {
  const area = { province: 'P', city: 'C', district: 'D' };
  const load = async () => {
    // Drops the cached module, so the next import starts without memory and can only know what
    // storage holds.
    vi.resetModules();
    return (await import('../../../src/store/roadInfoStore')).roadInfoStore;
  };

  test('hold for ten minutes, also after a restart', async () => {
    (await load()).keep(new AllRoadInfo(area));
    const restarted = await load();
    vi.setSystemTime(now + 600_000);
    expect(restarted.find(area)).toMatchObject(area);
    vi.setSystemTime(now + 600_001);
    expect(restarted.find(area)).toBeNull();
  });

  test('hold in memory alone, and for as long as the server last said of any area', async () => {
    const roads = await load();
    roads.keep(new AllRoadInfo(area));
    storage.clear();
    expect(roads.find(area)).toMatchObject(area);
    // The 1 comes with district E but shortens the life of district D too: 60,001 ms is past one
    // minute, though far below the ten minutes that held before.
    roads.keep(new AllRoadInfo({ ...area, district: 'E', clientRoadLineTime: 1 }));
    vi.setSystemTime(now + 60_001);
    expect(roads.find(area)).toBeNull();
  });

  test('are not kept without a time', async () => {
    // The stored text has no lastModified, so its age can't be told and it isn't used.
    storage.setItem('AllRoadInfo.{"city":"C","district":"D","province":"P"}', '{"city":"C"}');
    expect((await load()).find(area)).toBeNull();
  });
});
