/*
 * Checks three small rules about services and their news: how services are grouped by city, how a
 * badge number grows, and how ids to be marked as read are merged.
 */
import { expect, test } from 'vitest';
import { AppService, groupByCity } from '../../../src/shared/model/AppService';
import { NewServiceInfoResponse } from '../../../src/shared/model/NewServiceInfoResponse';

test('services are grouped by city; one without a region code belongs to the own city', () => {
  // The second service names a city but has no region code, so it moves to the own city, name and
  // code included. The third has a code but no city name and lands in no group.
  const groups = groupByCity([
    new AppService({ serviceCode: 'clwz', cityName: 'Tarno市', cityValue: '8074', unread6: 'x' }),
    new AppService({ serviceCode: 'pwt', cityName: 'Tarno市' }),
    new AppService({ serviceCode: 'xxmf', cityValue: '8075' }),
  ]);
  expect([...groups]).toEqual([
    ['Tarno市', [new AppService({ serviceCode: 'clwz', cityName: 'Tarno市', cityValue: '8074' })]],
    ['Vessa市', [new AppService({ serviceCode: 'pwt', cityName: 'Vessa市', cityValue: '8073' })]],
  ]);
});

test.each([
  [2, 0, 3, 5],
  [null, 0, 3, 3],
  [2, 0, null, 2],
  [4, 4, 4, 4],
  [4, 3, 5, 6],
  [4, 3, 1, 4],
])('a badge of %s, of which %s are awaited, and news of %s make %s', (stored, awaited, counts, badge) => {
  // Only news beyond the awaited ones is added: 4 stored, 3 awaited and 5 new give 4 + 2 = 6,
  // while 1 new leaves 4. Null counts as 0.
  expect(new NewServiceInfoResponse({ counts }).countsWith(stored, awaited)).toBe(badge);
});

test('the ids to mark as read are the new ones, then the kept ones, each once', () => {
  expect(new NewServiceInfoResponse({ pushIds: [8, 9] }).pushIdsWith([7, 8])).toEqual([8, 9, 7]);
  expect(new NewServiceInfoResponse().pushIdsWith([7])).toEqual([7]);
});
