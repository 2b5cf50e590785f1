/*
 * Checks the client's handling of what a car's mirror records: whose stored videos are whose, file
 * names on the phone, photos grouped into lines, addresses with a heading, and positions on the
 * map. For the videos, claimOwnerName turns a user into the name under which the store is then
 * read, and it may hand over videos kept under a nickname. Those tests share the storage stub,
 * which is emptied before each.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { toMapPosition } from '../../../src/client/wzcx/toMapPosition';
import { PhoneFile } from '../../../src/client/xcjl/common/PhoneFile';
import { addressLine, photoLines } from '../../../src/client/xcjl/photoLines';
import { DrivingRecordInfoNew } from '../../../src/shared/model/DrivingRecordInfoNew';
import { UUser } from '../../../src/shared/model/UUser';
import { UUserVehicleInfo } from '../../../src/shared/model/UUserVehicleInfo';
import { VideoInfo } from '../../../src/shared/model/VideoInfo';
import { HsjLastPointResp } from '../../../src/shared/model/wzcx/HsjLastPointResp';
import { MvrEventPoint } from '../../../src/store/MvrEventPointInfo';
import { claimOwnerName } from '../../../src/store/mirrorOwners';
import { recordingStore, videoStore } from '../../../src/store/XcjlStoreDate';
import { stubStorage } from '../../support/memoryStorage';

// The module is left empty, so no test here may reach code that shows a toast.
vi.mock('../../../src/client/core/ui/dialog/Toast', () => ({}));

const storage = stubStorage();
beforeEach(() => storage.clear());

describe('stored videos', () => {
  // The plate is made from the user's number, as is the video's, which ties a film to its user
  // even when nicknames are equal.
  const user = (userId: number, nickname: string | null) =>
    new UUser({ userId, nickname, currentVehicle: new UUserVehicleInfo({ hphm: `car${userId}` }) });
  const video = (id: number, userId: number) =>
    new VideoInfo({ id, carNo: `car${userId}`, sourcePath: 'a.mp4', picturePath: 'p', downloadStatus: '1' });
  // Claiming comes first, because it decides the name to load from. A name with nothing stored
  // gives an empty list.
  const idsOf = (who: UUser) => videoStore.load(claimOwnerName(who))?.map(({ id }) => id) ?? [];

  test.each(['abc', null])('stay with their user when another has the nickname %s, or it changes', (nickname) => {
    videoStore.add([video(11, 1)], claimOwnerName(user(1, nickname)));
    videoStore.add([video(22, 2)], claimOwnerName(user(2, nickname)));
    // User 1 finds video 11 under a changed nickname; user 3 shares the nickname but gets nothing.
    expect([user(1, 'new'), user(2, nickname), user(3, nickname)].map(idsOf)).toEqual([[11], [22], []]);
  });

  test('of an earlier version go to those whose car filmed them, whoever comes first', () => {
    // Saving under the bare nickname recreates the earlier layout.
    videoStore.save([video(11, 1)], 'abc');
    expect([user(2, 'abc'), user(1, 'abc')].map(idsOf)).toEqual([[], [11]]);
    expect(claimOwnerName(user(1, 'abc'))).toBe('abc');

    videoStore.save([video(33, 3), video(44, 4)], 'shared');
    // Both cars' films sit in one list here, so user 4's claim must leave 33 for user 3.
    expect([user(4, 'shared'), user(3, 'shared')].map(idsOf)).toEqual([[44], [33]]);
  });

  test('stay downloaded when the older list stores the same film', () => {
    videoStore.add([video(11, 1)], 'abc');
    recordingStore.add([new DrivingRecordInfoNew({ id: 11, sourcePath: 'a.mp4' })], 'abc');
    // The second list knows the film without a download status, which must not replace the stored
    // one.
    expect(videoStore.load('abc')?.[0]?.downloadStatus).toBe('1');
  });
});

test.each([
  ['5720150812143005_2.mp4', '5720150812143005_2.mp4'],
  ['video_../..\\a.jpg', 'video_.._.._a.jpg'],
  ['..', '_..'],
  ['', '_'],
])('the name %j is the file %j', (name, file) => {
  // Separators turn into underscores, and two dots get one in front, since they would otherwise
  // name the parent folder.
  expect(new PhoneFile('folder', name).name).toBe(file);
});

test('photos stand by day, then by place, four in a line', () => {
  // Months count from 0, so 7 is August. Midnight UTC is 8 o'clock in China, on the same day.
  const photo = (id: string, day: number, district: string, type: number | null = 5) =>
    new MvrEventPoint({ id, type, city: '市', district, eventtime: new Date(Date.UTC(2015, 7, day)) });
  const photos = [...'abcdef'].map((id) => photo(id, 12, id === 'b' ? '西' : '东'));
  const lines = photoLines([...photos, photo('g', 11, '东'), photo('h', 10, '东', null)]);
  // Five photos share the first place, so f moves to a second line. Day and place are given just
  // where they change, and h, without a type, is left out.
  expect(lines.map((line) => [line.day, line.place, line.photos.map(({ id }) => id).join('')])).toEqual([
    ['2015年08月12日', '市东', 'acde'],
    [undefined, undefined, 'f'],
    [undefined, '市西', 'b'],
    ['2015年08月11日', '市东', 'g'],
  ]);
});

test.each([
  ['某省某市省府路', 45, '某市省府路由南向北'],
  ['某市', 46, '某市由西向东'],
  ['', 225, '由北向南'],
  ['', 315, '由东向西'],
  ['', 316, '由南向北'],
  ['某市', null, '某市'],
])('%j with the heading %s reads %j', (address, heading, line) => {
  // A quarter includes its upper limit: 45 is still northward, 46 eastward. The province is cut at
  // the first 省, so the one in the street's name stays.
  expect(addressLine(address, heading)).toBe(line);
});

test("the mirror's millionths of a degree become a point of the map", () => {
  const position = toMapPosition(new HsjLastPointResp({ gpsLat: '39900000', gpsLng: '116400000' }), null)!;
  // 39900000 / 1000000 = 39.9 stays as measured, while the map's own coordinates are shifted from
  // it. Six decimals keep rounding noise out of the comparison.
  expect([position.gpslat, position.maplat.toFixed(6), position.maplng.toFixed(6)]).toEqual([
    39.9,
    '39.907734',
    '116.412628',
  ]);
});
