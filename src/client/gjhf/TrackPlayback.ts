import type { GeoMap, Marker, Point } from '../../platform/map';
import { MapApi } from '../core/map/MapApi';

const stepTime = 1200;
/** In metres. A car that stands or creeps costs no step for each of its points. */
const shortestStep = 50;
/** In metres, less than the line is wide. The hundreds of points of a traffic jam would only make the map stutter. */
const finestBend = 2;
const zoom = 17;
const startIcon = { image: 'images/2.0/core/qi.png', width: 28, height: 30, anchor: { x: 12, y: 30 } };
const carIcon = { image: 'images/2.0/core/weizhi.png', width: 38, height: 38 };
const line = { color: '#1fda9f', opacity: 0.9 };

/** Draws tracks on a map step by step. What it has drawn stays, but for the car. */
export class TrackPlayback {
  isPaused = false;
  private readonly map: GeoMap;
  private points: readonly Point[] = [];
  /** The next point to draw. */
  private index = 0;
  private timer: ReturnType<typeof setInterval> | undefined;
  private car: Marker | undefined;

  constructor(map: GeoMap) {
    this.map = map;
    map.prepareLines();
  }

  /** Also while it is paused. */
  get isPlaying(): boolean {
    return this.points.length > 0;
  }

  play(points: readonly Point[]): void {
    this.stop();
    this.points = points;
    this.resume();
  }

  /** Does nothing once the last point is drawn. */
  pause(): void {
    if (this.index === this.points.length) return;
    clearInterval(this.timer);
    this.isPaused = true;
  }

  resume(): void {
    this.isPaused = false;
    this.timer = setInterval(() => this.playNextStep(), stepTime);
  }

  stop(): void {
    clearInterval(this.timer);
    this.points = [];
    this.index = 0;
  }

  private playNextStep(): void {
    const { map, points, index } = this;
    if (index >= points.length) this.stop();
    else if (index > 0) this.driveOn();
    else {
      map.addOverlay(MapApi.newMarker(points[0]!, startIcon, 4));
      // The first marker and the new zoom are too much for one frame of a cheap phone.
      requestAnimationFrame(() => setTimeout(() => map.centerAndZoom(points[0]!, zoom)));
      this.index++;
    }
  }

  private driveOn(): void {
    const { map, points } = this;
    const drawn = [points[this.index - 1]!];
    for (let way = 0, wayDrawn = 0; way < shortestStep && this.index < points.length; this.index++) {
      way += MapApi.getDistance(points[this.index - 1]!, points[this.index]!);
      if (way - wayDrawn < finestBend) continue;
      drawn.push(points[this.index]!);
      wayDrawn = way;
    }
    const here = points[this.index - 1]!;
    if (drawn.at(-1) !== here) drawn.push(here);
    if (this.car) map.removeOverlay(this.car);
    this.car = MapApi.newMarker(here, carIcon, 4);
    map.addOverlay(this.car);
    map.addOverlay(MapApi.newPolyline(drawn, line));
    if (!map.getBounds().containsPoint(here)) map.centerAndZoom(here, zoom);
  }
}
