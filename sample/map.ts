/*
 * Answers map requests by their path: tiles and still pictures as SVG from `drawMap`, look-ups and
 * conversions as JSON. Coordinates in the address are read by `readPoint`, and `placeOf` turns
 * them into city places where needed.
 */
import { fromGps, type Point } from '../src/platform/map/datum';
import { addressOf, findPlace, placeAtPixel, placeOf, pointOf, scaleAt } from './city';
import { drawMap } from './drawMap';
import { type Answer, json, svg } from './http';

/** Reads "114.3,30.6". */
function readPoint(text: string | null): Point {
  // A missing number becomes NaN: "114.3" alone has no latitude.
  const [lng = Number.NaN, lat = Number.NaN] = (text ?? '').split(',').map(Number);
  return { lng, lat };
}

/** The map service of the sample city; undefined for an address that isn't its own. */
export function mapRoutes({ pathname, searchParams }: URL): Answer | undefined {
  const tile = /^\/map\/(tiles|hybrid|traffic)\/(\d+)\/(\d+)\/(\d+)\.svg$/.exec(pathname);
  if (tile) {
    // Tiles are 256 pixels wide, so tile 3 starts at pixel 768.
    const [zoom, x, y] = tile.slice(2).map(Number) as [number, number, number];
    return svg(
      drawMap({ corner: placeAtPixel(x * 256, y * 256, zoom), width: 256, height: 256, zoom, layer: tile[1] }),
    );
  }
  const asked = (name: string) => searchParams.get(name);
  switch (pathname) {
    case '/map/geocoder': {
      if (asked('location')) return json(addressOf(placeOf(readPoint(asked('location')))));
      const place = findPlace(asked('address') ?? '');
      return json(place && pointOf(place));
    }
    case '/map/convert':
      return json(fromGps(readPoint(asked('location'))));
    case '/map/staticimage': {
      const [width, height, zoom] = ['width', 'height', 'zoom'].map((name) => Number(asked(name))) as [
        number,
        number,
        number,
      ];
      const { x, y } = placeOf(readPoint(asked('center')));
      const scale = scaleAt(zoom);
      // The centre is given but a corner is needed: 400 pixels at scale 0.5 put it 400 units to
      // the left.
      const corner = { x: x - width / 2 / scale, y: y - height / 2 / scale };
      // Without markers this is undefined, and `drawMap` falls back to its empty list.
      const markers = asked('markers')
        ?.split('|')
        .map((marker) => placeOf(readPoint(marker)));
      return svg(drawMap({ corner, width, height, zoom }, markers));
    }
  }
  return undefined;
}
