import { afterEach, expect, it, vi } from 'vitest';
import { MapApi } from '../../../src/client/core/map/MapApi';
import { RoadDrawing } from '../../../src/client/location/road/RoadDrawing';
import { AllRoadInfo, RoadEventInfo } from '../../../src/shared/model/AllRoadInfo';
import { installMap } from '../../support/mapStandIn';

const center = { lng: 114.3, lat: 30.6 };

const areaWith = (events: number) =>
  new AllRoadInfo({
    events: Array.from({ length: events }, () => new RoadEventInfo({ type: 2, point: '114.3,30.6' })),
  });

afterEach(() => vi.unstubAllGlobals());

function start() {
  const frames: (() => void)[] = [];
  vi.stubGlobal('requestAnimationFrame', (action: () => void) => frames.push(action));
  // Has to come first, as the lines below read the globals phoneMap and mapStandIn.
  installMap();
  Object.assign(MapApi, phoneMap);
  MapApi.newMap();
  const [map] = mapStandIn.maps;
  map.centerAndZoom(center, 16);
  const endings: (() => void)[] = [];
  return {
    map,
    drawing: new RoadDrawing({ map, atEnd: (end) => endings.push(end) }, () => {}),
    leave: () => endings[0](),
    nextFrame: () => frames.shift()!(),
    settle() {
      // The length is read anew each round, so frames that are queued by a running frame are run
      // too.
      while (frames.length) frames.shift()!();
      return [...map.overlays];
    },
  };
}

it('draws a full area over many frames, and leaves it alone while others come and go', () => {
  const { map, drawing, nextFrame, settle } = start();
  const [full, small] = [areaWith(100), areaWith(1)];
  drawing.draw([full]);
  nextFrame();
  expect(map.overlays.size).toBeLessThan(20);
  const first = settle();
  expect(first).toHaveLength(100);

  drawing.draw([full, small]);
  // Overlays are compared by identity: had the full area been drawn again, its 100 new overlays
  // would be counted here as well.
  expect(settle().filter((overlay) => !first.includes(overlay))).toHaveLength(1);
  drawing.draw([small]);
  expect([settle().length, [...drawing.markers.keys()]]).toEqual([1, small.events]);
});

it.each(['moved', 'left'])('drops what still waits when the map is %s', (how) => {
  const { map, drawing, leave, settle } = start();
  drawing.draw([areaWith(100)]);
  if (how === 'left') leave();
  else map.centerAndZoom(center, 11);
  map.dispatchEvent(new Event('tilesloaded'));
  expect(settle()).toEqual([]);
});
