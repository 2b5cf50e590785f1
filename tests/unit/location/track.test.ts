/*
 * Checks the rules for accepting fixes and the way a track is cut, coloured and drawn. The points
 * lie on one meridian, so their distance follows from latitude alone and cases can be written in
 * metres and seconds. The first part feeds single fixes to the rules at their limits; the second
 * cuts tracks into pieces, groups them for bubbles, and finally compares a track drawn step by
 * step with one drawn at once.
 */
import { describe, expect, it, vi } from 'vitest';
import { LinePoint } from '../../../src/shared/model/LinePoint';
import { installMap } from '../../support/mapStandIn';

vi.mock('../../../src/client/core/ui/root', () => ({}));
installMap();
const { closingLeg, continuesTrack, isJump } = await import('../../../src/client/location/common/fixRules');
const { arrowOf, bubbleOf, colourOf, cutTrack, groupPieces } = await import(
  '../../../src/client/location/track/pieces'
);

/**
 * Length of one degree of latitude, used by at to turn metres into degrees and by metresOf to turn
 * them back.
 */
const metresPerDegree = 111_194.87;
/** So many metres north of the start, so many seconds after it. */
const at = (metres: number, seconds: number, accuracy = 5) =>
  new LinePoint({
    longitude: 114,
    latitude: 30 + metres / metresPerDegree,
    timestamp: new Date(seconds * 1000),
    accuracy,
  });
const metresOf = ({ lat }: { lat: number }) => Math.round((lat - 30) * metresPerDegree);

describe('a fix', () => {
  // The rows sit close to the limits: 1.999 seconds is too soon and 2 is enough, and 9 m counts
  // only after more than 30 seconds. Speed uses whole seconds: 85 m in 2.9 seconds is taken as 85
  // m in 2, about 153 km/h, and is refused.
  it.each([
    ['too soon', 1, 30, 1.999, false],
    ['two seconds later', 1, 30, 2, true],
    ['on the spot', 1, 9, 30, false],
    ['on the spot after half a minute', 1, 9, 30.001, true],
    ['too fast in whole seconds', 1, 85, 2.9, false],
    ['too fast, but the track is young and waited', 3, 500, 12, true],
    ['too fast for a track of four', 4, 500, 12, false],
    ['behind a tunnel', 4, 3000, 200, true],
    ['ten kilometres away from a track of three, too fast', 3, 10_001, 249, false],
    ['ten kilometres away from a track that has just begun', 1, 10_001, 900, true],
    ['behind a tunnel of ten kilometres', 4, 10_001, 290, true],
    ['after the clock was set back', 4, 30, -3, true],
  ])('%s: track of %i, %d m, %d s → %s', (_, length, metres, seconds, expected) => {
    // The track repeats one point at time 0, so only its length and the new fix differ between
    // rows.
    expect(continuesTrack(Array(length).fill(at(0, 0)), at(metres, seconds))).toBe(expected);
  });

  it.each([
    [60, 1, true],
    [49.9, 1, false],
    [900, 0.9, false],
  ])('%d m after %d s is a jump: %s', (metres, seconds, expected) => {
    expect(isJump(at(0, 0), at(metres, seconds))).toBe(expected);
  });

  // A leg runs from the last point of the track, not the first. 8 m count from 30 seconds on but
  // not at 29, and a fix with an accuracy of 101 m adds nothing.
  it.each([
    [at(80, 5), 80],
    [at(80, 5, 101), 0],
    [at(300, 5), 0],
    [at(8, 29), 0],
    [at(8, 30), 8],
    [at(10_100, 290), 0],
    [at(500, 301), 0],
  ])('at the end of a drive (%#) adds its leg or nothing', (fix, leg) => {
    // Zero digits allow a difference of just under half a metre, enough for the rounding in the
    // degrees.
    expect(closingLeg([at(-50, -5), at(0, 0)], fix)).toBeCloseTo(leg, 0);
  });
});

describe('a track', () => {
  // Neighbouring pieces share a point, and a piece ends before it would pass 200 m: 190 m stay
  // together, while 100 to 301 is 201 m and is cut at 250. A single longer step is a piece of its
  // own. Speed is in km/h over whole seconds, so 250 m in 10.9 seconds gives 250 / 10 * 3.6 = 90,
  // and less than a second gives 0.
  it.each([
    ['one point', [at(0, 0)], []],
    ['two points', [at(0, 0), at(150, 30)], ['0 150 at 18']],
    [
      'short steps',
      [at(0, 0), at(60, 5), at(120, 10), at(190, 19), at(230, 23)],
      ['0 60 120 190 at 36', '190 230 at 36'],
    ],
    [
      'steps that just overflow',
      [at(0, 0), at(100, 10), at(250, 20), at(301, 30)],
      ['0 100 at 36', '100 250 at 54', '250 301 at 18'],
    ],
    ['a long step', [at(0, 0), at(50, 10), at(300, 20), at(350, 25)], ['0 50 at 18', '50 300 at 90', '300 350 at 36']],
    ['a long step at the end', [at(0, 0), at(250, 10.9)], ['0 250 at 90']],
    ['a clock that stands', [at(0, 0), at(50, 0.9)], ['0 50 at 0']],
  ])('is cut into pieces: %s', (_, track, expected) => {
    const texts = cutTrack(track).map(
      ({ points, speed }) => `${points.map(metresOf).join(' ')} at ${Math.round(speed)}`,
    );
    expect(texts).toEqual(expected);
  });

  // Piece number nth runs from latitude nth to nth + 1, so the latitude of a bubble tells where on
  // the track it sits.
  const piecesAt = (...speeds: number[]) =>
    speeds.map((speed, nth) => ({ speed, points: [nth, nth + 1].map((lat) => ({ lng: 114, lat })) }));

  // In the first row 10 and 12 share a bubble with their mean 11 at latitude 1, where they meet.
  // No bubble shows 30, and 5 stands at 3.5, halfway along the fourth piece.
  it.each([
    [
      [10, 12, 30, 5],
      ['11 #ff325e 1', '5 #e50000 3.5'],
    ],
    [[8.4, 10], ['9 #ff325e 1']],
    [[22.4, 0.4, 21.6], ['22 #ffb700 2.5']],
  ])('with speeds %j gets bubbles', (speeds, expected) => {
    const bubbles = groupPieces(piecesAt(...speeds)).flatMap((group) => bubbleOf(group) ?? []);
    expect(bubbles.map(({ speed, colour, point }) => `${speed} ${colour} ${point.lat}`)).toEqual(expected);
  });

  it('is coloured by whole km/h, and its arrow points along the last step', () => {
    const [piece] = piecesAt(8.4);
    // 8.4 is coloured as 8; a speed of 9 has another colour, as the bubbles above show.
    expect(colourOf(piece)).toBe('#e50000');
    expect(arrowOf(piece)).toEqual({ point: { lng: 114, lat: 0.5 }, heading: 0 });
  });

  it('looks the same drawn point by point as drawn at once', async () => {
    vi.stubGlobal('document', { createElement: () => ({ style: {}, append() {} }) });
    const { OwnTrack } = await import('../../../src/client/location/track/OwnTrack');
    // Each length is used three times in a row before the next, so the 60 steps mix short ones
    // with some that are longer than a piece.
    const steps = Array.from({ length: 60 }, (_, nth) => [12, 25, 70, 230, 15, 15, 40][Math.floor(nth / 3) % 7]);
    const points = steps.map((_, nth) =>
      at(
        steps.slice(0, nth).reduce((sum, step) => sum + step, 0),
        nth * 8,
      ),
    );
    const [growing, whole] = [true, false].map((isGrowing) => {
      const map = phoneMap!.newMap();
      map.centerAndZoom({ lng: 114, lat: 30 }, 16);
      // Everything counts as in view, so no overlay is missing because of where the map stands.
      map.getBounds = () => ({ containsPoint: () => true }) as never;
      const [ownTrack, track] = [new OwnTrack(map), [] as LinePoint[]];
      for (const point of points) {
        track.push(point);
        // The growing track is drawn after each point, the other one only by the call after the
        // loop.
        if (isGrowing) ownTrack.drawOwnTrack(track);
      }
      ownTrack.drawOwnTrack(track);
      // Sorted, because the two ways may add the same overlays in a different order.
      return [...mapStandIn.maps.at(-1)!.overlays].map((overlay) => JSON.stringify(overlay)).sort();
    });
    // Keeps the comparison below from passing on two empty or nearly empty maps: there has to be
    // more than the pieces alone.
    expect(whole.length).toBeGreaterThan(cutTrack(points).length + 8);
    expect(growing).toEqual(whole);
  });
});
