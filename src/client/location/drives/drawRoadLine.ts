/*
 * Paints a finished drive on the map: first the view, then the coloured pieces with their arrows,
 * the speed bubbles and the two end marks. The track is cut once, and lines, arrows and bubbles
 * come from the same pieces. It must hold at least one point.
 */
import type { GeoMap } from '../../../platform/map';
import type { MyRoadLineInfo } from '../../../shared/model/cb/MyRoadLineInfo';
import { LocationUtil } from '../../core/map/LocationUtil';
import { MapApi } from '../../core/map/MapApi';
import { pointOf } from '../common/fixRules';
import { arrowOf, bubbleOf, colourOf, cutTrack, groupPieces } from '../track/pieces';

/** Up to so many kilometres, this zoom. */
const zooms = [
  [1, 16],
  [6, 15],
  [10, 14],
];
const widestZoom = 13;

/** A finished drive in its speed colours, from its start mark to its end mark. */
export function drawRoadLine(map: GeoMap, line: MyRoadLineInfo): void {
  const track = line.linePoints!;
  const middle = Math.trunc(track.length / 2);
  // The first row that is long enough wins, so the rows must ascend: 4300 m is 4.3 km and gets
  // zoom 15, 12 km finds no row and gets 13.
  const [, zoom = widestZoom] = zooms.find(([longest]) => Number(line.distance) / 1000 <= longest) ?? [];
  map.setMinZoom(widestZoom);
  map.centerAndZoom(pointOf(track[middle > 1 ? middle : 0]), zoom);

  const pieces = cutTrack(track);
  for (const [at, piece] of pieces.entries()) {
    map.addOverlay(MapApi.newPolyline(piece.points, { color: colourOf(piece), opacity: 0.9 }));
    // Pieces 3, 6, 9 and so on get an arrow.
    if ((at + 1) % 3) continue;
    const { point, heading } = arrowOf(piece);
    LocationUtil.createHeadingArrow(map, point, heading, true);
  }
  // A drive of a single piece gets no bubble.
  for (const bubble of pieces.length > 1 ? groupPieces(pieces).map(bubbleOf) : []) {
    if (bubble) LocationUtil.createSpeedBubble(map, bubble.point, bubble.speed, bubble.colour, true);
  }
  for (const [name, point] of Object.entries({ qi: track[0], zhong: track.at(-1)! })) {
    const icon = { image: `images/xclk/${name}.png`, width: 28, height: 28, anchor: { x: 12, y: 25 } };
    map.addOverlay(MapApi.newMarker(pointOf(point), icon, 4));
  }
}
