import type { AddressInfo } from 'node:net';
import { type Browser, chromium, type Page } from 'playwright';
import { createServer, type ViteDevServer } from 'vite';
import { afterAll, afterEach, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import { mapRoutes } from '../../sample/map';
import { findBrowser } from '../../scripts/prepare.mjs';
import type { GeoMap } from '../../src/platform/map';

/** In the page. */
declare const MapApi: typeof import('../../src/client/core/map/MapApi')['MapApi'];
declare const map: GeoMap;
declare const box: HTMLElement;
/** What the map has told since it was last asked. */
declare const told: string[];

const center = { lng: 114.30524587136, lat: 30.59276104825 };
let server: ViteDevServer;
let browser: Browser;
let page: Page;

beforeAll(async () => {
  server = await createServer({
    configFile: false,
    logLevel: 'error',
    cacheDir: 'node_modules/.vite/map',
    // Found only later, it would make the server start over while a page loads.
    optimizeDeps: { include: ['leaflet'] },
    server: { host: '127.0.0.1', port: 0, hmr: false, watch: null },
    plugins: [{ name: 'sample-map', configureServer: serveMap }],
  });
  await server.listen();
  browser = await chromium.launch({ executablePath: findBrowser() });
});

function serveMap({ middlewares }: ViteDevServer) {
  middlewares.use((request, response, next) => {
    const reply = mapRoutes(new URL(request.url!, 'http://localhost'));
    if (!reply) return next();
    response.setHeader('Content-Type', reply.type);
    response.end(reply.body);
  });
}

beforeEach(async () => {
  page = await browser.newPage({ viewport: { width: 390, height: 844 }, hasTouch: true });
  const body = '<!doctype html><body style="margin: 0"><div id="root"></div><div id="box" style="height: 600px"></div>';
  await page.route('**/blank', (route) => route.fulfill({ contentType: 'text/html', body }));
  const { port } = server.httpServer!.address() as AddressInfo;
  await page.goto(`http://127.0.0.1:${port}/blank`);
});

afterEach(() => page.close());

afterAll(async () => {
  await browser.close();
  await server.close();
});

async function openMap(tileUrl = '/map/tiles/{z}/{x}/{y}.svg') {
  const content = `
    import { MapApi } from '/src/client/core/map/MapApi.ts';
    import { configureMap } from '/src/platform/map/index.ts';
    configureMap({ tileUrl: '${tileUrl}', logoUrl: '', geocoderUrl: '/map/geocoder', convertUrl: '/map/convert', key: '' });
    await MapApi.load();
    const map = MapApi.newMap();
    const told = [];
    for (const type of ['tilesloaded', 'click', 'dragend']) map.addEventListener(type, () => told.push(type));
    box.append(map.element);
    Object.assign(globalThis, { MapApi, map, told });`;
  await page.addScriptTag({ type: 'module', content });
  await page.waitForFunction(() => 'told' in globalThis);
}

/** Gives all that the map tells until it has been quiet for a moment. */
async function heard(): Promise<string[]> {
  await page.waitForFunction(() => told.length);
  await page.waitForTimeout(400);
  return page.evaluate(() => told.splice(0));
}

describe('the map', () => {
  it.each([
    ['all tiles', undefined, true],
    ['tiles that fail', undefined, false],
    ['no address for tiles', '', true],
  ])('tells once for each view that it is drawn, with %s', async (_, tileUrl, works) => {
    if (!works) await page.route('**/tiles/**', (route) => route.abort());
    await openMap(tileUrl);
    await page.evaluate((point) => map.centerAndZoom(point, 16), center);
    expect(await heard()).toEqual(['tilesloaded']);
    await page.evaluate((point) => map.setCenter(point), center);
    expect(await heard()).toEqual(['tilesloaded']);
    await page.evaluate(({ lng, lat }) => map.panTo({ lng: lng + 0.002, lat }), center);
    expect(await heard()).toEqual(['tilesloaded']);
    await page.evaluate(() => map.zoomIn());
    expect(await heard()).toEqual(['tilesloaded']);
  });

  it('waits only a while for tiles that hang', async () => {
    await page.route('**/tiles/**', () => {});
    await openMap();
    await page.evaluate((point) => map.centerAndZoom(point, 16), center);
    await page.waitForTimeout(1000);
    expect(await page.evaluate(() => told)).toEqual([]);
    expect(await heard()).toEqual(['tilesloaded']);
  });

  it('finds its size when it is shown, and keeps its place', async () => {
    await openMap();
    await page.evaluate((point) => {
      box.style.display = 'none';
      map.centerAndZoom(point, 16);
    }, center);
    await page.waitForTimeout(300);
    expect(await page.evaluate(() => told)).toEqual([]);

    await page.evaluate(() => box.style.removeProperty('display'));
    expect(await heard()).toEqual(['tilesloaded']);
    const { middle, bounds } = await page.evaluate(() => ({ middle: map.getCenter(), bounds: map.getBounds() }));
    expect(middle.lng).toBeCloseTo(center.lng, 4);
    expect(middle.lat).toBeCloseTo(center.lat, 4);
    expect(bounds.northEast.lng - bounds.southWest.lng).toBeCloseTo((390 / 256) * (360 / 2 ** 16), 4);
  });

  it('fits points that it was given before it was shown', async () => {
    await openMap();
    const corner = { lng: center.lng + 0.1, lat: center.lat + 0.05 };
    const isSeen = await page.evaluate(
      async (points) => {
        const late = MapApi.newMap();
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
      map.centerAndZoom(point, 16);
      const [marker, missing] = [MapApi.newMarker(point), MapApi.newMarker(point)];
      map.addOverlay(marker);
      map.addOverlay(marker);
      map.removeOverlay(missing);
      const shown = [marker.isVisible(), missing.isVisible(), map.element.querySelectorAll('img[role]').length];
      map.removeOverlay(marker);
      return [...shown, marker.isVisible(), map.element.querySelectorAll('img[role]').length, marker.getPosition()];
    }, center);
    expect(seen).toEqual([true, false, 1, false, 0, center]);
  });

  it('tells a tap on a marker to the marker alone, and one on a drawn element to itself', async () => {
    await openMap();
    await page.evaluate((point) => {
      map.centerAndZoom(point, 16);
      const marker = MapApi.newMarker(point, { image: '/images/2.0/core/dingwei.png', width: 40, height: 40 });
      marker.addEventListener('click', () => told.push('marker'));
      map.addOverlay(marker);
      const sign = document.createElement('div');
      sign.style.cssText = 'width: 80px; height: 80px';
      map.addOverlay(MapApi.newElementOverlay(point, sign, { offset: { x: 40, y: 40 }, zIndex: 1 }));
    }, center);
    await heard();
    await page.touchscreen.tap(195, 300);
    expect(await heard()).toEqual(['marker']);
    await page.touchscreen.tap(195 + 80, 300 + 80);
    expect(await heard()).toEqual(['click']);
  });
});
