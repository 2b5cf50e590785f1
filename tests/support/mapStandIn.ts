/*
 * Puts an in-memory map library on `globalThis.phoneMap`, with `mapStandIn` beside it as the
 * test's handle. Each new map joins `maps`, and holds its view and its set of overlays in a
 * closure. Overlays ask those same sets whether they are visible. Lookups go into `questions` as
 * pending promises, so a test finds the entry there and calls its `answer` to let the caller go
 * on.
 */
import type { GeoMap, Icon, MapLibrary, Overlay, Point } from '../../src/platform/map';

type StandInMap = GeoMap & { readonly overlays: ReadonlySet<Overlay> };

interface Question {
  readonly name: string;
  readonly about: readonly unknown[];
  answer(value: unknown): void;
}

declare global {
  /** What was asked of the map, in order. */
  var mapStandIn: { readonly maps: StandInMap[]; readonly questions: Question[] };
}

/**
 * A map for tests of screens. It draws nothing, tells only the events that the test dispatches on it,
 * and leaves each question open until the test answers. `page.addInitScript(installMap)` brings it into
 * a page; for that, everything it needs stands inside.
 */
export function installMap(): void {
  const maps: StandInMap[] = [];
  const questions: Question[] = [];
  const nothing = () => {};

  function newMap(): GeoMap {
    let view = { center: { lng: 0, lat: 0 } as Point, zoom: 15 };
    // Without a zoom the current one stays, so panning never changes the scale.
    const show = (center: Point, zoom = view.zoom) => {
      view = { center, zoom };
    };
    const overlays = new Set<Overlay>();
    const map: StandInMap = Object.assign(new EventTarget(), {
      element: globalThis.document?.createElement('div'),
      overlays,
      centerAndZoom: show,
      setCenter: (center: Point) => show(center),
      panTo: (center: Point) => show(center),
      // Centres on the first point and leaves the zoom alone. An empty list would leave the view
      // without a centre, and the next `getBounds` would throw.
      setViewport: (points: readonly Point[]) => show(points[0]!),
      setCurrentCity: nothing,
      getCenter: () => view.center,
      getZoom: () => view.zoom,
      getBounds() {
        // Half the width in degrees, doubled by each step out: 0.01 at zoom 16, 0.02 at the
        // initial 15.
        const reach = 0.01 * 2 ** (16 - view.zoom);
        const { lng, lat } = view.center;
        return {
          southWest: { lng: lng - reach, lat: lat - reach },
          northEast: { lng: lng + reach, lat: lat + reach },
          containsPoint: (point: Point) => Math.abs(point.lng - lng) <= reach && Math.abs(point.lat - lat) <= reach,
        };
      },
      zoomIn: () => show(view.center, view.zoom + 1),
      zoomOut: () => show(view.center, view.zoom - 1),
      setMinZoom: nothing,
      enableScrollWheelZoom: nothing,
      prepareLines: nothing,
      disableDragging: nothing,
      addOverlay: (overlay: Overlay) => void overlays.add(overlay),
      removeOverlay: (overlay: Overlay) => void overlays.delete(overlay),
      clearOverlays: () => overlays.clear(),
      // The scale ignores the zoom. A point 0.001 degrees east and north of the centre gives x 100
      // and y -100, as y grows downwards.
      pointToOverlayPixel: ({ lng, lat }: Point) => ({
        x: Math.round((lng - view.center.lng) * 1e5),
        y: Math.round((view.center.lat - lat) * 1e5),
      }),
      addScaleControl: nothing,
      addNavigationControl: nothing,
      addCopyrightLogo: nothing,
      showLayer: nothing,
    });
    maps.push(map);
    return map;
  }

  function newOverlay(points: readonly Point[], look: unknown) {
    const overlay = Object.assign(new EventTarget(), {
      points,
      look,
      isVisible: (): boolean => maps.some(({ overlays }) => overlays.has(overlay)),
    });
    return overlay;
  }

  function newMarker(point: Point, first: Icon = { image: '', width: 28, height: 36 }) {
    // `setIcon` changes only this variable: `look` keeps the first icon.
    let icon = first;
    return Object.assign(newOverlay([point], icon), {
      getPosition: () => point,
      // An icon's own `anchor` wins over the middle, which is 14, 18 for the default size.
      getIcon: () => ({ anchor: { x: icon.width / 2, y: icon.height / 2 }, ...icon }),
      setIcon(next: Icon) {
        icon = next;
      },
    });
  }

  const ask =
    (name: string) =>
    (...about: unknown[]) =>
      new Promise<never>((resolve) => {
        questions.push({ name, about, answer: resolve as Question['answer'] });
      });

  globalThis.mapStandIn = { maps, questions };
  globalThis.phoneMap = {
    newMap,
    newMarker,
    newPolyline: newOverlay,
    newElementOverlay: (point, element) => newOverlay([point], element),
    geocoderGetLocation: ask('geocoderGetLocation'),
    geocoderGetPoint: ask('geocoderGetPoint'),
    convertorTranslate: ask('convertorTranslate'),
  } satisfies MapLibrary;
}
