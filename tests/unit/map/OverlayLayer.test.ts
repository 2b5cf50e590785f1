/*
 * Checks which overlays an OverlayLayer shows as the map moves and zooms. A layer takes overlays
 * together with a zoom, judges them when they are added, and judges them again on the map's
 * tilesloaded event, which the tests send by hand. Visibility is read from the overlays
 * themselves.
 */
import { expect, it } from 'vitest';
import { OverlayLayer } from '../../../src/client/core/map/OverlayLayer';
import { installMap } from '../../support/mapStandIn';

const center = { lng: 114.3, lat: 30.6 };
const faraway = { lng: 115.3, lat: 30.6 };

function start() {
  installMap();
  const map = phoneMap!.newMap();
  map.centerAndZoom(center, 16);
  return { map, layer: new OverlayLayer(map), tilesLoaded: () => map.dispatchEvent(new Event('tilesloaded')) };
}

it('shows what is in view and in the range of zooms, from the next drawn view on', () => {
  const { map, layer, tilesLoaded } = start();
  const always = phoneMap!.newMarker(center);
  const near = phoneMap!.newMarker(center);
  const elsewhere = phoneMap!.newMarker(faraway);
  const shown = () => [always, near, elsewhere].map((overlay) => overlay.isVisible());
  // With -1 an overlay has no lower limit here: it stays visible at 15, where the one added with
  // 16 is hidden.
  layer.add(-1, always);
  layer.add(16, near);
  layer.add(-1, elsewhere);
  expect(shown()).toEqual([true, true, false]);

  // The zoom has changed, but nothing is hidden until the new view is drawn.
  map.zoomOut();
  expect(shown()).toEqual([true, true, false]);
  tilesLoaded();
  expect(shown()).toEqual([true, false, false]);

  map.centerAndZoom(faraway, 16);
  tilesLoaded();
  expect(shown()).toEqual([false, false, true]);
});

it('shows a line by its corners alone', () => {
  const { layer } = start();
  // This line crosses the middle of the view, yet both its ends lie a degree away, so it stays
  // hidden.
  const passing = phoneMap!.newPolyline([{ lng: 113.3, lat: 30.6 }, faraway], { color: '#e50000' });
  const ending = phoneMap!.newPolyline([faraway, center], { color: '#e50000' });
  layer.add(-1, passing);
  layer.add(-1, ending);
  expect([passing.isVisible(), ending.isVisible()]).toEqual([false, true]);
});

it('clears its own overlays only and can be filled again', () => {
  const { map, layer, tilesLoaded } = start();
  const [own, other, direct] = [1, 2, 3].map(() => phoneMap!.newMarker(center));
  layer.add(-1, own!);
  new OverlayLayer(map).add(-1, other!);
  map.addOverlay(direct!);
  layer.clear();
  // A new view must not bring the cleared overlay back, so the layer has to forget it, not just
  // hide it.
  tilesLoaded();
  expect([own, other, direct].map((overlay) => overlay!.isVisible())).toEqual([false, true, true]);
  layer.add(-1, own!);
  expect(own!.isVisible()).toBe(true);
});
