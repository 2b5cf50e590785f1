// What scenes are drawn of. What only one feature draws stands in its own table.

export const blue = '#008ad7';
const deep = '#005f96';
const glass = '#cfe9f7';
export const dark = '#2b3a47';
export const paper = '#fff';
export const line = '#dfe5ea';
export const quiet = '#5a6875';
export const red = '#cf3a36';
export const green = '#17845a';
export const amber = '#e09a2b';
const land = '#e8eef2';
/**
 * SVG scales first and shifts after: with scale 2, the point (10, 5) of the content lands at (x +
 * 20, y + 10).
 */
export const at = (x, y, scale, content) => `<g transform="translate(${x} ${y}) scale(${scale})">${content}</g>`;
/**
 * Whatever stands in `more` goes into the tag as it is, so it has to be whole attributes, such as
 * opacity=".55".
 */
export const rect = (x, y, w, h, fill, rx = 0, more = '') =>
  `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="${rx}" fill="${fill}" ${more}/>`;

export const circle = (x, y, r, fill, more = '') => `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}" ${more}/>`;
export const path = (d, fill, more = '') => `<path d="${d}" fill="${fill}" ${more}/>`;
export const stroke = (d, colour, width, more = '') =>
  `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" ${more}/>`;

/**
 * Here y is the baseline, not the middle, of the letters. The content goes in as markup, so an
 * ampersand in it must come already escaped.
 */
export const text = (x, y, size, content, fill = dark, weight = 400, anchor = 'middle') =>
  `<text x="${x}" y="${y}" font-family="system-ui, 'Noto Sans SC', 'Noto Sans CJK SC', sans-serif" font-size="${size}" font-weight="${weight}" text-anchor="${anchor}" fill="${fill}">${content}</text>`;

/**
 * Shows nothing by itself: a shape takes it with url(#id) as its fill, so the id must be unique
 * within one SVG. The colours run from top to bottom, leaning a little to the right.
 */
export const sky = (id, from = blue, to = deep) =>
  `<linearGradient id="${id}" x2=".2" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`;

/** 120 × 50, driving to the right. */
export const car = (colour) =>
  path(
    'M4 39V29Q4 25 9 24L22 21 36 7Q38 5 42 5H72Q76 5 79 8L92 21 107 24Q115 26 115 32V39Q115 42 112 42H7Q4 42 4 39Z',
    colour,
  ) +
  path('M29 21 39.5 10.500Q41 9 43 9H54V21ZM59 9H71Q74 9 76 11L86 21H59Z', glass) +
  circle(28, 41, 9, dark) +
  circle(28, 41, 3.8, line) +
  circle(91, 41, 9, dark) +
  circle(91, 41, 3.8, line) +
  rect(108, 28, 7, 5, '#ffe08a', 2) +
  rect(4, 28, 5, 5, red, 2);

/** 100 × 76, seen from the front or from behind. */
export const carEnd = (colour, lamps = '#ffe9a8', plate = '奥A·12345') =>
  rect(15, 58, 15, 16, dark, 4) +
  rect(70, 58, 15, 16, dark, 4) +
  path('M20 34 28 10Q29 5 35 5H65Q71 5 72 10L80 34Z', colour) +
  path('M27 32 33 13Q33.5 11 36 11H64Q66.5 11 67 13L73 32Z', glass) +
  rect(9, 30, 82, 34, colour, 10) +
  rect(14, 38, 16, 9, lamps, 4) +
  rect(70, 38, 16, 9, lamps, 4) +
  rect(36, 39, 28, 5, dark, 2.5, 'opacity=".55"') +
  rect(27, 49.5, 46, 11, blue, 2) +
  text(50, 57.5, 6.8, plate, paper, 700);

/**
 * The towers all end at y = 230 and reach from 12 to 382 across, which suits a ground 390 wide.
 * Whoever moves or scales them counts from that base line.
 */
export const city = (fill = '#fff', opacity = 0.16) =>
  `<g fill="${fill}" opacity="${opacity}"><rect x="12" y="80" width="46" height="150" rx="4"/><rect x="66" y="40" width="38" height="190" rx="4"/><rect x="112" y="100" width="60" height="130" rx="4"/><rect x="182" width="34" height="230" rx="4"/><rect x="224" y="70" width="52" height="160" rx="4"/><rect x="286" y="30" width="40" height="200" rx="4"/><rect x="334" y="90" width="48" height="140" rx="4"/></g>`;

/** A piece of town map with one road in the colours of its traffic. */
export const townMap = (w, h) =>
  rect(0, 0, w, h, land) +
  path(`M0 ${h * 0.72}Q${w * 0.3} ${h * 0.6} ${w * 0.5} ${h * 0.8}T${w} ${h * 0.78}V${h}H0Z`, '#cfe6f5') +
  rect(w * 0.06, h * 0.08, w * 0.2, h * 0.2, '#d5ebd9', 6) +
  rect(w * 0.72, h * 0.42, w * 0.2, h * 0.18, '#d5ebd9', 6) +
  stroke(`M0 ${h * 0.38}H${w}M${w * 0.34} 0V${h}M${w * 0.66} 0V${h}M0 ${h * 0.12}L${w * 0.34} ${h * 0.12}`, '#fff', 9);

/**
 * Goes over a townMap of the same w and h: it follows that map's street at 0.38 of the height,
 * then turns up the one at 0.66 of the width. Each stretch begins where the last one ended, so a
 * moved corner has to change in both.
 */
export const trip = (w, h, width = 6) =>
  stroke(`M${w * 0.14} ${h * 0.66}V${h * 0.38}H${w * 0.34}`, '#2f9e6e', width) +
  stroke(`M${w * 0.34} ${h * 0.38}H${w * 0.52}`, amber, width) +
  stroke(`M${w * 0.52} ${h * 0.38}H${w * 0.66}V${h * 0.24}`, red, width) +
  stroke(`M${w * 0.66} ${h * 0.24}V${h * 0.14}H${w * 0.86}`, '#2f9e6e', width);

/**
 * The tip is at (x, y). The arc of radius 15 joins two points 18 apart and 13 above the tip, which
 * puts its centre 12 higher, at y - 25. The baseline at y - 19.5 sets a character of size 14 about
 * in the middle of it.
 */
export const pin = (x, y, colour, content) =>
  path(`M${x} ${y}l-9 -13A15 15 0 1 1 ${x + 9} ${y - 13}Z`, colour, 'stroke="#fff" stroke-width="1.5"') +
  text(x, y - 19.5, 14, content, paper, 700);

/** A paper or form whose marked row shows where a number stands. */
export function form(w, h, title, rows, marked, ground = paper) {
  // The rows share 0.62 of the height from 0.3 on, so they end at 0.92, just inside the paper's
  // edge at 0.94. With h = 200 and four rows a step is 31, and the letters stop at their limit of
  // 14 instead of 15.5.
  const [top, step] = [h * 0.3, (h * 0.62) / rows.length];
  const size = Math.min(14, step * 0.5);
  return (
    rect(0, 0, w, h, '#dfe7ed') +
    rect(w * 0.04, h * 0.06, w * 0.92, h * 0.88, ground, 8) +
    text(w / 2, h * 0.2, size * 1.2, title, dark, 700) +
    rows
      .map(([label, value], row) => {
        const y = top + row * step;
        // The frame has to come before the texts, because SVG paints in order and its filled
        // ground would cover them. A `marked` of -1 fits no row and leaves the form without a
        // frame.
        const frame =
          row === marked
            ? rect(w * 0.07, y, w * 0.86, step * 0.86, '#fdeeed', 5, `stroke="${red}" stroke-width="2"`)
            : '';
        const bold = row === marked ? 700 : 400;
        return (
          frame +
          text(w * 0.1, y + step * 0.56, size, label, quiet, 400, 'start') +
          text(w * 0.38, y + step * 0.56, size, value, row === marked ? red : dark, bold, 'start')
        );
      })
      .join('')
  );
}

/**
 * Shifts the towers so that their base line, 230 before scaling, meets the road at half the
 * height. For 390 × 300 the shift is 150 - 230 = -80, so the tallest tower is cut off by the upper
 * edge.
 */
export const street = (w, h) =>
  rect(0, 0, w, h, '#cfe4f0') +
  at(0, h * 0.5 - (w / 390) * 230, w / 390, city('#8fb4c9', 0.6)) +
  rect(0, h * 0.5, w, h * 0.5, '#8b959e') +
  rect(0, h * 0.5, w, h * 0.035, '#c3cad0') +
  stroke(`M0 ${h * 0.9}H${w}`, '#fff', h * 0.025, `stroke-dasharray="${w * 0.14} ${w * 0.09}"`);

/**
 * An outline in fixed coordinates, about 20 to 300 across and 40 to 148 down; it doesn't follow a
 * scene's w and h, so `at` has to fit it in.
 */
export const mirrorShape =
  'M34 48Q160 34 286 48Q300 50 299 66L294 128Q292 142 278 143Q160 152 42 143Q28 142 26 128L21 66Q20 50 34 48Z';

/**
 * Marks no row, so all values stand in the same dark colour.
 */
export function vehicleLicence(w, h) {
  return form(
    w,
    h,
    '机动车行驶证',
    [
      ['号牌号码', '奥A12345'],
      ['车辆类型', '小型轿车'],
      ['所有人', '王小路'],
      ['注册日期', '2010-05-20'],
    ],
    -1,
    '#f3f8fc',
  );
}

export function drivingLicence(w, h) {
  return form(
    w,
    h,
    '机动车驾驶证',
    [
      ['证号', '8073**********1234'],
      ['姓名', '王小路'],
      ['准驾车型', 'C1'],
      ['有效期限', '2010-05-20 起 6 年'],
    ],
    -1,
    '#f3faf6',
  );
}
