import { beforeEach, expect, test, vi } from 'vitest';
import { RoadEventInfo } from '../../../src/shared/model/AllRoadInfo';
import { stubStorage } from '../../support/memoryStorage';

vi.mock('../../../src/client/core/ui/root', () => ({}));
vi.mock('../../../src/client/core/ui/dialog/MessageDialog', () => ({}));
const storage = stubStorage();
const { durationText, shareCountText, shareText } = await import('../../../src/client/location/events/eventTexts');
const { keepOwnEvent, loadOwnEvents, recordingsInUse } = await import('../../../src/client/location/events/ownEvents');
const { readAnswer } = await import('../../../src/client/location/report/postReport');
const { restrictedAreas } = await import('../../../src/client/location/road/RestrictionBanner');
const { spaceBadges } = await import('../../../src/client/location/road/spaceBadges');
const { readTerminals } = await import('../../../src/client/location/side/dayLists');

const time = (text: string) => new Date(`2024-${text}+08:00`);
const event = (type: number, start: string, end: string) =>
  new RoadEventInfo({
    type,
    district: '江左区',
    eventName: '中山路',
    eventContent: ' ',
    startTime: time(start),
    endTime: time(end),
  });

beforeEach(() => {
  storage.clear();
  vi.useFakeTimers({ now: time('05-12T08:30') });
});

// An end at midnight counts as the next day, so the second case names two dates. In the third,
// 08:00 to 09:30:59 gives 90 minutes, as the spare seconds are dropped. Without times the text is
// empty.
test.each([
  [event(0, '05-12T08:00', '05-12T23:00'), '时间：2024年05月12日'],
  [event(0, '05-12T08:00', '05-13T00:00'), '时间：2024年05月12日至2024年05月13日'],
  [event(3, '05-12T08:00', '05-12T09:30:59'), '05月12日 08:00\n预估时长：90分钟'],
  [new RoadEventInfo({ type: 2 }), ''],
])('an event tells how long it lasts (%#)', (info, text) => {
  expect(durationText(info)).toBe(text);
});

test.each([
  [3, '江左区中山路拥堵(05.12-05.13)，小伙伴们尽量绕道而行。下载Lunvik查看更多https://app'],
  [4, '江左区中山路违停(05.12-05.13)，有钱就是任性，这样停也不怕罚？下载Lunvik查看更多https://app'],
])('an event of type %i is shared', (type, text) => {
  expect(shareText(event(type, '05-12T08:00', '05-13T08:00'), 'https://app')).toBe(text);
});

test('shares are counted roughly', () => {
  // Above ten the count is cut down to full tens: 11 becomes 10+ and 137 becomes 130+.
  expect([null, 10, 11, 137].map(shareCountText)).toEqual(['0', '10', '10+', '130+']);
});

// Number and text are both read, and a code of one or more zeros means accepted. An empty code or
// 0a doesn't, and points below zero become 0.
test.each([
  ['{"code":"0000","exp":5}', true, 5],
  ['{"code":0,"exp":"7"}', true, 7],
  ['{"code":"0","exp":-3}', true, 0],
  ['{"code":"0a"}', false, 0],
  ['{"code":""}', false, 0],
  ['{}', false, 0],
])('the answer %s to a report', (body, isAccepted, points) => {
  expect(readAnswer(body)).toEqual({ isAccepted, points });
});

test('the banner names the areas that bar a tail digit', () => {
  // The digits stand before the dollar sign and the hours after it, and a value may be a text or a
  // list. Digit 6 is in both entries, 2 only in the second, and 9 in neither.
  const tables = ['', '{"甲桥":"1,6$7:00-9:00","乙桥":["2,6$全天"]}', '', ''];
  expect(['6', '2', '9'].map((digit) => restrictedAreas(tables, digit))).toEqual([['甲桥', '乙桥'], ['乙桥'], []]);
  // With three tables instead of four the result is null, which differs from the empty list for a
  // digit that isn't barred.
  expect(restrictedAreas(tables.slice(0, 3), '6')).toBeNull();
});

test('a terminal tells its hours, and one without a place is left out', () => {
  // Records end with @ and their fields are split by ~. The second has only one number as its
  // point and is left out, and so is the empty rest after the last @. The hours 09:00 and 12:00
  // follow a false and don't show up.
  const text = '1~中山路1号~一大队~114.3,30.6~true~08:30~17:00~false~09:00~12:00@2~无~二大队~114.3@';
  expect(readTerminals(text)).toMatchObject([
    {
      name: '一大队',
      point: { lng: 114.3, lat: 30.6 },
      details: '地址：中山路1号\n开放时间：\n工作日：08:30 , 17:00\n周六：不开放\n周日：不开放',
    },
  ]);
});

test('speed badges keep 300 m apart, and a hundred near the middle are enough', () => {
  // Neighbours are about 250 m apart, so only every second one can stay. Counted from the last
  // badge, a hundred of them run from 499 down to 499 - 2 * 99 = 301.
  const badges = Array.from({ length: 500 }, (_, at) => ({ at, point: { lng: 114, lat: 30 + at * 0.00225 } }));
  const shown = spaceBadges(badges, badges[499].point).map(({ at }) => at);
  expect([shown.length, ...shown.slice(0, 3), shown.at(-1)]).toEqual([100, 499, 497, 495, 301]);
});

test("own reports are kept for an hour, and shown to their user; a guest's to everybody", () => {
  keepOwnEvent({ lat: 30.5, lng: 114, eType: 2, type: 0, eventContent: '', userId: '游客' });
  // This is 08:30 on the fake clock in milliseconds; dates are stored as quoted text.
  const stamp = '"1715473800000"';
  expect(storage.all()).toEqual({
    'MyUploadList.{"list":[]}': `{"lastModified":${stamp},"list":[{"lat":30.5,"lng":114,"EType":2,"type":0,"eventContent":"","name":"2024-05-12 08:30","userId":"游客","endTime":${stamp},"lastModified":${stamp},"startTime":${stamp}}]}`,
  });
  // No user is logged in here, so the report of user 17 is stored but doesn't appear in the list
  // below.
  keepOwnEvent({ type: 3, userId: '17' });
  vi.advanceTimersByTime(3_599_999);
  expect(loadOwnEvents().map(({ type }) => type)).toEqual([0]);
  // The hour is then exactly full, and that is already too old.
  vi.advanceTimersByTime(1);
  expect(loadOwnEvents()).toEqual([]);
  // The expired reports have left the storage too, not just the result.
  expect(storage.getItem('MyUploadList.{"list":[]}')).toContain('"list":[]');
});

test('a report whose photo is too much for the storage stands on the map without it', () => {
  // The picture alone is longer than this, so the report fits only without it.
  storage.capacity = 1000;
  keepOwnEvent({ type: 3, picture: 'x'.repeat(2000), userId: '游客' });
  expect(loadOwnEvents()).toMatchObject([{ type: 3, picture: null }]);
});

test('recordings are deleted with their report, and swept only while none is being made', () => {
  const deleted: string[] = [];
  vi.stubGlobal('NativeProxy', {
    delFile: (path: string) => deleted.push(path),
    delAllMediaFile: () => deleted.push('all'),
  });
  keepOwnEvent({ type: 7, picture: 'a.amr', userId: '游客' });
  vi.advanceTimersByTime(3_600_000);
  // This load deletes the file of the expired report. The next one finds a recording in use and
  // sweeps nothing, so the sweep comes with the third.
  loadOwnEvents();
  recordingsInUse.add('a press');
  loadOwnEvents();
  expect(deleted).toEqual(['a.amr']);
  recordingsInUse.clear();
  loadOwnEvents();
  expect(deleted).toEqual(['a.amr', 'all']);
});
