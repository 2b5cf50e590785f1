/*
 * A rectangle on the map given by two opposite corners; a point exactly on its edge counts as
 * inside.
 */
import type { Point } from './datum';

export class Bounds {
  readonly southWest: Point;
  readonly northEast: Point;

  constructor(southWest: Point, northEast: Point) {
    this.southWest = southWest;
    this.northEast = northEast;
  }

  containsPoint({ lng, lat }: Point): boolean {
    const { southWest, northEast } = this;
    return lng >= southWest.lng && lng <= northEast.lng && lat >= southWest.lat && lat <= northEast.lat;
  }
}
