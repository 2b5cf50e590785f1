import type { GeoMap } from '../../../platform/map';
import type { LinePoint } from '../../../shared/model/LinePoint';
import { LocationUtil } from '../../core/map/LocationUtil';
import { MapApi } from '../../core/map/MapApi';
import { OverlayLayer } from '../../core/map/OverlayLayer';
import { arrowOf, bubbleOf, colourOf, cutTrack, groupPieces, type Piece } from './pieces';

const everyZoom = -1;
const detailZoom = 16;
/** A new point may change the last piece, and one that comes out of order the piece before it. */
const openPieces = 2;

/** A growing track in its speed colours. Only its end is drawn anew, so that the second hour costs as much as the first. */
export class OwnTrack {
  private readonly map: GeoMap;
  private readonly settled: OverlayLayer;
  private readonly end: OverlayLayer;
  private track: readonly LinePoint[] = [];
  private drawnPoints = 0;
  /** Where in the track the settled pieces end. */
  private settledAt = 0;
  private settledPieces = 0;
  /** The last settled pieces of one colour: their bubble may still move. */
  private group: Piece[] = [];

  constructor(map: GeoMap) {
    this.map = map;
    this.settled = new OverlayLayer(map);
    this.end = new OverlayLayer(map);
  }

  drawOwnTrack(track: readonly LinePoint[]): void {
    if (track !== this.track) this.begin(track);
    if (track.length === this.drawnPoints) return;
    this.drawnPoints = track.length;
    const pieces = cutTrack(track.slice(this.settledAt));
    const open = pieces.splice(-openPieces);
    this.settle(pieces);

    this.end.clear();
    for (const [at, piece] of open.entries()) this.drawPiece(this.end, piece, this.settledPieces + at + 1);
    if (open.length > 1) this.drawBubbles(this.end, groupPieces([...this.group, ...open]));
  }

  private begin(track: readonly LinePoint[]): void {
    this.settled.clear();
    this.end.clear();
    this.track = track;
    this.drawnPoints = this.settledAt = this.settledPieces = 0;
    this.group = [];
  }

  private settle(pieces: readonly Piece[]): void {
    for (const piece of pieces) {
      this.drawPiece(this.settled, piece, ++this.settledPieces);
      this.settledAt += piece.points.length - 1;
    }
    const groups = groupPieces([...this.group, ...pieces]);
    this.group = groups.pop() ?? [];
    this.drawBubbles(this.settled, groups);
  }

  private drawPiece(layer: OverlayLayer, piece: Piece, number: number): void {
    layer.add(everyZoom, MapApi.newPolyline(piece.points, { color: colourOf(piece), opacity: 0.9 }));
    if (number % 3) return;
    const { point, heading } = arrowOf(piece);
    layer.add(detailZoom, LocationUtil.createHeadingArrow(this.map, point, heading, false));
  }

  private drawBubbles(layer: OverlayLayer, groups: readonly Piece[][]): void {
    for (const bubble of groups.map(bubbleOf)) {
      if (!bubble) continue;
      layer.add(detailZoom, LocationUtil.createSpeedBubble(this.map, bubble.point, bubble.speed, bubble.colour, false));
    }
  }
}
