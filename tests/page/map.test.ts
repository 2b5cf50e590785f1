/*
 * Drives the app's map in a browser page and checks the events it tells, the view it settles on
 * and how it treats overlays. Every test begins with openMap, which puts a map, its box, the told
 * list and showAt among the page's globals, where later evaluate calls find them by name. That map
 * is not in the document until showAt runs, so routes and styles can be set beforehand. heard
 * waits for events and empties told, so an expectation covers only what came since.
 */
import type { Page } from 'playwright';
import { describe, expect, it } from 'vitest';
import type { GeoMap, Point } from '../../src/platform/map';
import { useApp } from '../support/app';
import { eventually, pass } from '../support/steps';

/** In the page. */
declare const map: GeoMap;
declare const box: HTMLElement;
/** In one turn: a map that is shown without a place soon chooses one itself. */
declare const showAt: (point: Point) => void;
/** What the map has told since it was last asked. */
declare const told: string[];

const center = { lng: 114.30524587136, lat: 30.59276104825 };
const app = useApp();
let page: Page;

async function openMap({ tileUrl, tilesWork = true }: { tileUrl?: string; tilesWork?: boolean } = {}) {
  page = await app.open();
  // This goes in before the map exists, so that even its first tile request is aborted.
  if (!tilesWork) await page.route('**/tiles/**', (route) => route.abort());
  await page.evaluate(async (url) => {
    const { MapApi, configureMap } = window.app;
    if (url !== undefined) configureMap({ tileUrl: url });
    await MapApi.load();
    const map = window.app.MapApi.newMap();
    const told: string[] = [];
    // The listeners are in place before the map is shown, so the first tilesloaded can't be
    // missed. An unexpected click or dragend would land in told as well and upset the exact
    // comparisons.
    for (const type of ['tilesloaded', 'click', 'dragend'] as const) map.addEventListener(type, () => told.push(type));
    const box = document.createElement('div');
    // The middle of the box lies at 195, 300, where the marker is tapped further down. The width
    // of 390 px also goes into the expected bounds.
    box.style.cssText = 'position: fixed; inset: 0 0 auto; z-index: 1000; width: 390px; height: 600px';
    const showAt = (point: Point) => {
      box.append(map.element);
      map.centerAndZoom(point, 16);
    };
    document.body.append(box);
    Object.assign(globalThis, { map, told, box, showAt });
  }, tileUrl);
}

/** Gives all that the map tells until it has been quiet for a moment. */
async function heard(): Promise<string[]> {
  await eventually(page, () => page.evaluate(() => told.length)).toBeGreaterThan(0);
  // Leaves room for a surplus event: one tilesloaded in the result then means exactly one.
  await pass(page, 400);
  // splice empties the very array that the listeners push to; a new array would never hear from
  // them.
  return page.evaluate(() => told.splice(0));
}

describe('the map', () => {
  it.each([
    ['all tiles', undefined, true],
    ['tiles that fail', undefined, false],
    ['no address for tiles', '', true],
  ])('tells once for each view that it is drawn, with %s', async (_, tileUrl, works) => {
    await openMap({ tileUrl, tilesWork: works });
    await page.evaluate((point) => showAt(point), center);
    expect(await heard()).toEqual(['tilesloaded']);
    // The centre is the one the map already has, yet it must tell again.
    await page.evaluate((point) => map.setCenter(point), center);
    expect(await heard()).toEqual(['tilesloaded']);
    // 0.002 degrees are about 93 px at zoom 16, where 360 degrees take 256 * 2 ** 16 px, so the
    // old and the new view overlap.
    await page.evaluate(({ lng, lat }) => map.panTo({ lng: lng + 0.002, lat }), center);
    expect(await heard()).toEqual(['tilesloaded']);
    await page.evaluate(() => map.zoomIn());
    expect(await heard()).toEqual(['tilesloaded']);
  });

  it('answers before it is centred, and shows the city when no screen centres it', async () => {
    await openMap();
    const early = await page.evaluate((point) => {
      const { MapApi, OverlayLayer } = window.app;
      const late = MapApi.newMap();
      const near = { lng: point.lng + 0.01, lat: point.lat };
      new OverlayLayer(late).add(-1, MapApi.newMarker(near));
      late.addEventListener('tilesloaded', () => told.push('late'));
      late.pointToOverlayPixel(near);
      box.replaceChildren(late.element);
      return [late.getCenter(), late.getBounds().containsPoint(near)];
    }, center);
    expect(early).toEqual([center, false]);
    await eventually(page, () => page.evaluate(() => told)).toContain('late');
    // The marker was added before the map had a view and must have been drawn since.
    expect(await page.locator('.LeafletMap img[role]').count()).toBe(1);
  });

  it('stays under a finger that drags it, whoever asks it to move', async () => {
    await openMap();
    await page.evaluate((point) => showAt(point), center);
    await page.mouse.move(200, 200);
    await page.mouse.down();
    // The drag is vertical and leaves the longitude alone, so a change there can only come from
    // panTo.
    await page.mouse.move(200, 260, { steps: 3 });
    const lngAfterPan = () =>
      page.evaluate(({ lng, lat }) => {
        map.panTo({ lng: lng + 1, lat });
        return map.getCenter().lng;
      }, center);
    expect(await lngAfterPan()).toBeCloseTo(center.lng, 3);
    await page.mouse.up();
    expect(await lngAfterPan()).toBeCloseTo(center.lng + 1, 3);
  });

  it('closes the holes that a lost network has left', async () => {
    await openMap({ tilesWork: false });
    await page.evaluate((point) => showAt(point), center);
    await heard();
    const seen = page.locator('.leaflet-tile-loaded');
    expect(await seen.count()).toBe(0);
    await page.unroute('**/tiles/**');
    // Nothing moves the map here, so it has to ask again by itself. A view of 390 by 600 px
    // touches at least 2 columns and 3 rows of 256 px tiles, hence more than 5.
    await eventually(page, () => seen.count()).toBeGreaterThan(5);
  });

  it('waits only a while for tiles that hang', async () => {
    await openMap();
    // The handler neither answers nor aborts, so the requests stay open.
    await page.route('**/tiles/**', () => {});
    await page.evaluate((point) => showAt(point), center);
    await pass(page, 1000);
    expect(await page.evaluate(() => told)).toEqual([]);
    await pass(page, 4000);
    expect(await heard()).toEqual(['tilesloaded']);
  });

  it('finds its size when it is shown, and keeps its place', async () => {
    await openMap();
    await page.evaluate((point) => {
      // A box that isn't displayed has no size, so the map must stay silent until it is shown.
      box.style.display = 'none';
      showAt(point);
    }, center);
    await pass(page, 300);
    expect(await page.evaluate(() => told)).toEqual([]);

    await page.evaluate(() => box.style.removeProperty('display'));
    expect(await heard()).toEqual(['tilesloaded']);
    const { middle, bounds } = await page.evaluate(() => ({ middle: map.getCenter(), bounds: map.getBounds() }));
    expect(middle.lng).toBeCloseTo(center.lng, 4);
    expect(middle.lat).toBeCloseTo(center.lat, 4);
    // 390 px at zoom 16 span 390 / 256 * 360 / 65536, about 0.00837 degrees. A map that still took
    // its size for zero would fail here.
    expect(bounds.northEast.lng - bounds.southWest.lng).toBeCloseTo((390 / 256) * (360 / 2 ** 16), 4);
  });

  it('fits points that it was given before it was shown', async () => {
    await openMap();
    // 0.1 degrees would be some 4660 px at zoom 16, so showing both points in 390 px takes a
    // smaller zoom.
    const corner = { lng: center.lng + 0.1, lat: center.lat + 0.05 };
    const isSeen = await page.evaluate(
      async (points) => {
        const late = window.app.MapApi.newMap();
        late.setViewport(points);
        box.replaceChildren(late.element);
        await new Promise((resolve) => late.addEventListener('tilesloaded', resolve));
        return points.map((point) => late.getBounds().containsPoint(point));
      },
      [center, corner],
    );
    expect(isSeen).toEqual([true, true]);
  });

  it('takes an overlay once and gives its point back unchanged', async () => {
    await openMap();
    const seen = await page.evaluate((point) => {
      showAt(point);
      const [marker, missing] = [window.app.MapApi.newMarker(point), window.app.MapApi.newMarker(point)];
      map.addOverlay(marker);
      map.addOverlay(marker);
      map.removeOverlay(missing);
      // Everything happens in one turn, so the marker has to appear and vanish at once.
      const shown = [marker.isVisible(), missing.isVisible(), map.element.querySelectorAll('img[role]').length];
      map.removeOverlay(marker);
      return [...shown, marker.isVisible(), map.element.querySelectorAll('img[role]').length, marker.getPosition()];
    }, center);
    expect(seen).toEqual([true, false, 1, false, 0, center]);
  });

  it('tells a tap on a marker to the marker alone, and one on a drawn element to itself', async () => {
    await openMap();
    await page.evaluate((point) => {
      showAt(point);
      const marker = window.app.MapApi.newMarker(point, {
        image: '/images/2.0/core/dingwei.png',
        width: 40,
        height: 40,
      });
      marker.addEventListener('click', () => told.push('marker'));
      map.addOverlay(marker);
      const sign = document.createElement('div');
      sign.style.cssText = 'width: 80px; height: 80px';
      // The sign begins 40 px from the point and is 80 px wide, so its middle is at 40 + 40 = 80
      // px, where the second tap goes.
      map.addOverlay(window.app.MapApi.newElementOverlay(point, sign, { offset: { x: 40, y: 40 }, zIndex: 1 }));
    }, center);
    // Takes the tilesloaded of the first view out of told before the taps.
    await heard();
    await page.touchscreen.tap(195, 300);
    expect(await heard()).toEqual(['marker']);
    await page.touchscreen.tap(195 + 80, 300 + 80);
    expect(await heard()).toEqual(['click']);
  });
});
