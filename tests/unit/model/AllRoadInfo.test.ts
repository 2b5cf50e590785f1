/*
 * Pins down how packed texts become things to draw on a map. In a road's texts ~ divides the
 * parts, commas divide the fields and | stands between longitude and latitude, whereas the point
 * of an event is written with a comma. Unreadable parts drop out without harming their neighbours.
 */
import { expect, test } from 'vitest';
import { RoadEventInfo, RoadLineInfo } from '../../../src/shared/model/AllRoadInfo';
import { MapPoint } from '../../../src/shared/model/cb/MapPoint';

const at = (lng: number, lat: number) => new MapPoint({ lng, lat });

test('a road is drawn from its texts; what is no point is left out', () => {
  // The second line part has a point without latitude, so the whole part goes, its good first
  // point included. Likewise "here" is no point and "north" no heading, while -12.5 is kept as it
  // is.
  const road = new RoadLineInfo({
    roadLinePart: '114.3|30.6,114.31|30.61,#d90000~114.3|30.6,114.31|,#00811b~114.4|30.7,green',
    speed: '114.3|30.6,25,#d90000~here,40,green',
    arrow: '114.3|30.6,90~114.3|30.6,north~114.4|30.7,-12.5',
  });
  expect(road.getColouredParts()).toStrictEqual([
    { points: [at(114.3, 30.6), at(114.31, 30.61)], colour: '#d90000' },
    { points: [at(114.4, 30.7)], colour: 'green' },
  ]);
  expect(road.getSpeedLabels()).toStrictEqual([{ point: at(114.3, 30.6), speed: '25', colour: '#d90000' }]);
  expect(road.getArrows()).toStrictEqual([
    { point: at(114.3, 30.6), heading: 90 },
    { point: at(114.4, 30.7), heading: -12.5 },
  ]);
});

test.each(['', null])('a road without texts (%j) draws nothing', (nothing) => {
  // Missing texts must give empty lists, not null, so that a caller can loop over them unchecked.
  const road = new RoadLineInfo({ roadLinePart: nothing, speed: nothing, arrow: nothing });
  expect([road.getColouredParts(), road.getSpeedLabels(), road.getArrows()]).toStrictEqual([[], [], []]);
});

test.each([
  ['114.3,30.6', at(114.3, 30.6)],
  ['', null],
  [null, null],
])('an event stands at %j, longitude first', (point, expected) => {
  expect(new RoadEventInfo({ point }).getMapPoint()).toStrictEqual(expected);
});
