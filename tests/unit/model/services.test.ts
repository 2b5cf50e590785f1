import { expect, test } from 'vitest';
import { AppService, groupByCity } from '../../../src/shared/model/AppService';
import { NewServiceInfoResponse } from '../../../src/shared/model/NewServiceInfoResponse';

test('services are grouped by city; one without a region code belongs to the own city', () => {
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
  [2, 3, 5],
  [null, 3, 3],
  [2, null, 2],
])('a badge of %s and news of %s make %s', (stored, counts, badge) => {
  expect(new NewServiceInfoResponse({ counts }).countsWith(stored)).toBe(badge);
});

test('the ids to mark as read are the new ones, then the kept ones, each once', () => {
  expect(new NewServiceInfoResponse({ pushIds: [8, 9] }).pushIdsWith([7, 8])).toEqual([8, 9, 7]);
  expect(new NewServiceInfoResponse().pushIdsWith([7])).toEqual([7]);
});
