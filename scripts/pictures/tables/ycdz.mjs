/*
 * Draws sample photos for reporting a collision: both cars from the front or rear, the damage
 * close up, and the two licences on a table. The first three scenes each serve a square of 240 and
 * a 320x200 sample, so crash and crashDetail work out their scale and position from w and h. The
 * licences have a fixed scale made for the square.
 */
import { at, carEnd, drivingLicence, path, rect, red, street, stroke, vehicleLicence } from '../parts.mjs';

export const pictures = `
2.0/pt04.jpg                            240     scene      -       crashFront
2.0/pt05.jpg                            240     scene      -       crashRear
2.0/pt06.jpg                            240     scene      -       crashDetail
2.0/pt10.jpg                            240     scene      -       papers
sample/crash-front.svg                  320x200 scene      -       crashFront
sample/crash-rear.svg                   320x200 scene      -       crashRear
sample/crash-detail.svg                 320x200 scene      -       crashDetail
`;

/**
 * The far car is drawn first, the near one over it, and the burst last on top of both. lamps
 * colours both cars alike, which is all that separates the front view from the rear.
 */
const crash = (w, h, lamps) => {
  // The smaller ratio keeps the pair, 190 by 138 units, within both dimensions: 240 square gives
  // 1.26 from the width, 320x200 gives 1.45 from the height.
  const scale = Math.min(w / 190, h / 138);
  // Half of 190 is 95, so the pair is centred across: left is 0 at 240 square and about 22 at
  // 320x200.
  const [left, top] = [w / 2 - 95 * scale, h * 0.42];
  const middle = [left + 92 * scale, top + 44 * scale];
  return (
    street(w, h) +
    at(left + 86 * scale, top - 8 * scale, scale, carEnd('#5b6f80', lamps, '奥A·67890')) +
    at(left + 6 * scale, top, scale, carEnd('#2b9ddd', lamps)) +
    path(star(...middle, 13 * scale), '#ffc83d', `stroke="${red}" stroke-width="${scale * 1.5}"`)
  );
};

/**
 * The drawing is a square of 240 units scaled by width alone and centred. At 320x200 the scale is
 * 1.33 and the top edge lies at -60, so 60 is cut off above and below; anything important has to
 * stay near the middle.
 */
const crashDetail = (w, h) => {
  const scale = w / 240;
  return (
    rect(0, 0, w, h, '#8b959e') +
    at(
      w / 2 - 120 * scale,
      h / 2 - 120 * scale,
      scale,
      [
        path('M0 0H240V96Q120 128 0 108Z', '#2b9ddd'),
        path('M0 100Q120 122 240 90V168Q120 196 0 178Z', '#2589c2'),
        rect(14, 116, 62, 30, '#ffe9a8', 14),
        path('M112 122 142 130 172 114 196 132 182 158 150 150 124 164Z', '#1b6690'),
        stroke('M120 128 138 142 160 130 178 144M146 134 142 152', '#d9eef9', 3),
        `<circle cx="152" cy="136" r="50" fill="none" stroke="${red}" stroke-width="5" stroke-dasharray="14 9"/>`,
      ].join(''),
    )
  );
};

/**
 * Builds a burst with eight tips from 16 points, 22.5 degrees apart, where odd points reach only
 * 0.55 of r. The cosine is subtracted because y grows downwards in SVG, so the first tip points
 * up: star(0, 0, 10) begins M0.0 -10.0L2.1 -5.1. As a const below crash, it exists only once the
 * module has loaded, so crash must not be called while the module is still loading.
 */
const star = (x, y, r) =>
  `M${Array.from({ length: 16 }, (_, k) => {
    const reach = k % 2 ? r * 0.55 : r;
    const turn = (k * Math.PI) / 8;
    return `${(x + reach * Math.sin(turn)).toFixed(1)} ${(y - reach * Math.cos(turn)).toFixed(1)}`;
  }).join('L')}Z`;

export const scenes = {
  crashFront: ({ w, h }) => crash(w, h, '#ffe9a8'),
  crashRear: ({ w, h }) => crash(w, h, '#e8605c'),
  crashDetail: ({ w, h }) => crashDetail(w, h),
  // At 0.62 a licence is about 198 by 118. The first ends near y = 137 and the second starts at
  // 120, so the second lies over its lower edge and ends near 238, just inside the 240.
  papers: ({ w, h }) =>
    rect(0, 0, w, h, '#c9b79c') +
    at(w * 0.08, h * 0.08, 0.62, drivingLicence(319, 190)) +
    at(w * 0.12, h * 0.5, 0.62, vehicleLicence(319, 190)),
};
