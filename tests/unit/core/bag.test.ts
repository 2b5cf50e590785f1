/*
 * Sends values through `writeValues`, JSON text and `readValues`, as a reload of the page does,
 * and compares what comes back. Values that share an object must share it again, and one that
 * can't be written whole becomes null at its place in the list. Photos lie under a key of their
 * own in what is written, so they can be lost while the rest is still readable.
 */
import { expect, test } from 'vitest';
import { readValues } from '../../../src/client/core/bag/readValues';
import { writeValues } from '../../../src/client/core/bag/writeValues';
import type { Drive } from '../../../src/client/location/common/TrackRun';
import type { ScenePhoto } from '../../../src/client/location/params';
import { TraffPlace } from '../../../src/client/places';
import type { Report } from '../../../src/client/ssp/report';
import type { SimplePlace } from '../../../src/sdk/SimplePlace';
import { MyEventPointInfo } from '../../../src/shared/model/cb/MyEventPointInfo';
import { MyRoadLineInfo } from '../../../src/shared/model/cb/MyRoadLineInfo';
import { JszRequest } from '../../../src/shared/model/JszRequest';
import { LinePoint } from '../../../src/shared/model/LinePoint';
import { AcDetail } from '../../../src/shared/model/remoterespy/AcDetail';
import { TraffRecord } from '../../../src/shared/model/TraffRecords';
import { RecordArrayList } from '../../../src/shared/rpc/RecordArrayList';
import { FastClaimAddress } from '../../../src/store/FastClaimAddressInfos';
import { LocalUserInfo } from '../../../src/store/LocalUserInfo';

/**
 * With `hasPhotos` false the key `photos` is missing altogether when the values are read.
 */
const reload = (values: readonly unknown[], hasPhotos = true) => {
  const { photos, ...written } = JSON.parse(JSON.stringify(writeValues(values)));
  return readValues(hasPhotos ? { ...written, photos } : written);
};

/**
 * What can't be done again, as builds have written it that drivers still have. The page of a newer build goes on with it:
 * so these lines stay as they are, and a field that they lack has to be optional.
 */
const point = new LinePoint({ longitude: 114, latitude: 30, timestamp: new Date(2026, 11, 28), accuracy: 8 });
/**
 * The declared types do the guarding: a new required field in one of them would no longer match
 * this literal. The second photo, for example, has no `time`, so `time` must stay optional.
 */
const begun: { report: Report; trip: Drive; scene: readonly ScenePhoto[] } = {
  report: {
    photos: [{ jpeg: 'first', millis: 1, time: '2026-12-28 08:00:00' }, { jpeg: 'second', millis: 2 }, null],
    fix: {
      longitude: 114,
      latitude: 30,
      accuracy: 8,
      heading: null,
      speed: null,
      altitude: null,
      altitudeAccuracy: null,
    },
    fixMillis: 3,
    arrivalMillis: 1,
    road: { name: '中山路', id: '7', code: '1001' },
    plate: '奥A12345',
    plateType: '02',
  },
  trip: {
    line: new MyRoadLineInfo({ lineName: '10001_20261228_0001_a', distance: '28.03' }),
    track: [point],
    pending: [point],
    events: [new MyEventPointInfo({ type: 1, lat: 30, lng: 114 })],
    startMillis: 1,
    lastFixMillis: 3,
  },
  scene: [
    { at: 0, time: 1, place: point },
    { at: 1, time: 2, place: null },
  ],
};

test('what an earlier build has left is read whole', () => {
  expect(reload([begun])).toEqual([begun]);
});

test('plain data and records are the same after a reload, and what two values shared is still one', () => {
  const fine = new TraffRecord({ fkje: '200' });
  const list = RecordArrayList.from([fine, fine]);
  const circle: { self?: unknown; none: null } = { none: null };
  circle.self = circle;
  // The checks below reach into this list by index, so new values belong at its end. The text
  // '[0]' stands next to a real array, because it has to come back as text.
  const values = [
    '',
    0,
    false,
    ['[0]', [7]],
    new Date(2026, 1, 3),
    new Map<unknown, unknown>([[5, new Map([['a', 'b']])]]),
    new JszRequest({ jszh: '420' }),
    new TraffPlace('SetupJszView'),
    { fine, list },
    list,
    circle,
  ];
  const read = reload(values);
  // The list is expected as a plain array of its two records, both by itself and inside the
  // object.
  expect(read).toEqual(
    values.map((value) => (value === list ? [fine, fine] : value === values[8] ? { fine, list: [fine, fine] } : value)),
  );
  // `toEqual` compares neither classes nor identity, so these are checked one by one: equal copies
  // would pass above, but not `toBe`.
  expect(read[6]).toBeInstanceOf(JszRequest);
  expect((read[7] as SimplePlace).token).toBe('TraffPlace:SetupJszView');
  const shared = read[8] as { fine: unknown; list: unknown[] };
  expect(read[9]).toBe(shared.list);
  expect(shared.list[1]).toBe(shared.fine);
  expect((read[10] as { self: unknown }).self).toBe(read[10]);
});

test('a record that only the phone keeps is read as plain data, unless it can do something', () => {
  const site = new FastClaimAddress({ name: '江右快撤理赔点', lastModified: new Date(2026, 1, 3) });
  expect(reload([[null, site], new LocalUserInfo()])).toEqual([[null, { ...site }], null]);
});

test('a value with anything live in it is left out as a whole, and harms no other', () => {
  class Panel {}
  const fine = new TraffRecord({ fkje: '200' });
  // JSON alone would lose these silently: it omits a function, turns NaN into null and a promise
  // into an empty object.
  const live = [() => {}, new Panel(), 'blob:http://a/1', Number.NaN, Promise.resolve()];
  // All five refused objects hold the same `fine` that stands alone at the end. It must be
  // readable there, although its earlier holders are dropped.
  const values = [...live.map((value) => ({ fine, value })), fine];
  expect(reload(values)).toEqual([...live.map(() => null), fine]);
});

test('photos that a full phone has dropped leave their places empty, and all else stays', () => {
  const photo = 'a'.repeat(30_000);
  const refused = (img: string | null) => ({ acDetail: [new AcDetail({ detailId: 3, img })] });
  // The second value has a field called `photos` itself, which must not be mixed up with the key
  // that `reload` takes away.
  const values = [photo, { plate: 'A1', photos: [{ photo }, null] }, { photo }, refused(photo), 'short'];
  expect(reload(values)).toEqual(values);
  // A plain object whose photo is gone becomes null as a whole, but the record `AcDetail` stays
  // and loses only its `img`. The array keeps its length, so the other places don't move.
  const kept = [null, { plate: 'A1', photos: [null, null] }, null, refused(null), 'short'];
  expect(reload(values, false)).toEqual(kept);
});
