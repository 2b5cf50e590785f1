// The drawn scenes of pictures.mjs. Each function returns SVG for a ground of w × h.

const blue = '#008ad7';
const deep = '#005f96';
const glass = '#cfe9f7';
const dark = '#2b3a47';
const paper = '#fff';
const line = '#dfe5ea';
const quiet = '#5a6875';
const red = '#cf3a36';
const green = '#17845a';
const amber = '#e09a2b';
const land = '#e8eef2';

/**
 * SVG applies the list from the right: the content is scaled about its own origin first and then
 * moved, so x and y stay in units of the surroundings. With at(27, 78, 0.8, …) the point 120, 50
 * of a car lands on 27 + 96 = 123, 78 + 40 = 118.
 */
const at = (x, y, scale, content) => `<g transform="translate(${x} ${y}) scale(${scale})">${content}</g>`;
/**
 * What comes as `more` is put into the tag as it stands, here and in the helpers below. It must be
 * whole attributes, and none that the helper writes itself: XML allows no attribute twice.
 */
const rect = (x, y, w, h, fill, rx = 0, more = '') =>
  `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="${rx}" fill="${fill}" ${more}/>`;
const circle = (x, y, r, fill, more = '') => `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}" ${more}/>`;
const path = (d, fill, more = '') => `<path d="${d}" fill="${fill}" ${more}/>`;
const stroke = (d, colour, width, more = '') =>
  `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" ${more}/>`;
/**
 * y is the baseline, not the middle, so callers go about a third of the size below the centre they
 * aim at: 74 for size 17 in a circle around 68. The content becomes markup unchanged, so a `<` or
 * `&` in it has to come escaped.
 */
const text = (x, y, size, content, fill = dark, weight = 400, anchor = 'middle') =>
  `<text x="${x}" y="${y}" font-family="system-ui, 'Noto Sans SC', 'Noto Sans CJK SC', sans-serif" font-size="${size}" font-weight="${weight}" text-anchor="${anchor}" fill="${fill}">${content}</text>`;
/**
 * Belongs inside `<defs>` and is used as a fill through `url(#id)`. The end point counts in parts
 * of the filled shape, so the colours run downwards and slightly to the right at any size.
 */
const sky = (id, from = blue, to = deep) =>
  `<linearGradient id="${id}" x2=".2" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`;

/** 120 × 50, driving to the right. */
const car = (colour) =>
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
const carEnd = (colour, lamps = '#ffe9a8', plate = '奥A·12345') =>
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
 * Seven houses between x = 12 and 382, all standing on y = 230. Callers rely on both numbers to
 * scale the row to a width of 390 and to set it on the ground.
 */
const city = (fill = '#fff', opacity = 0.16) =>
  `<g fill="${fill}" opacity="${opacity}"><rect x="12" y="80" width="46" height="150" rx="4"/><rect x="66" y="40" width="38" height="190" rx="4"/><rect x="112" y="100" width="60" height="130" rx="4"/><rect x="182" width="34" height="230" rx="4"/><rect x="224" y="70" width="52" height="160" rx="4"/><rect x="286" y="30" width="40" height="200" rx="4"/><rect x="334" y="90" width="48" height="140" rx="4"/></g>`;

/** A piece of town map with one road in the colours of its traffic. */
const townMap = (w, h) =>
  rect(0, 0, w, h, land) +
  path(`M0 ${h * 0.72}Q${w * 0.3} ${h * 0.6} ${w * 0.5} ${h * 0.8}T${w} ${h * 0.78}V${h}H0Z`, '#cfe6f5') +
  rect(w * 0.06, h * 0.08, w * 0.2, h * 0.2, '#d5ebd9', 6) +
  rect(w * 0.72, h * 0.42, w * 0.2, h * 0.18, '#d5ebd9', 6) +
  stroke(`M0 ${h * 0.38}H${w}M${w * 0.34} 0V${h}M${w * 0.66} 0V${h}M0 ${h * 0.12}L${w * 0.34} ${h * 0.12}`, '#fff', 9);

/**
 * Four legs, each beginning where the one before ended, in parts of w and h so that they follow
 * the roads of townMap at 0.38 h, 0.34 w and 0.66 w. Whoever moves a road there has to move the
 * leg here. It is drawn after the map, or the white roads would cover it. The ends, 0.14 w, 0.66 h
 * and 0.86 w, 0.14 h, are where recordRoute sets its pins.
 */
const trip = (w, h, width = 6) =>
  stroke(`M${w * 0.14} ${h * 0.66}V${h * 0.38}H${w * 0.34}`, '#2f9e6e', width) +
  stroke(`M${w * 0.34} ${h * 0.38}H${w * 0.52}`, amber, width) +
  stroke(`M${w * 0.52} ${h * 0.38}H${w * 0.66}V${h * 0.24}`, red, width) +
  stroke(`M${w * 0.66} ${h * 0.24}V${h * 0.14}H${w * 0.86}`, '#2f9e6e', width);

/**
 * The tip is at x, y. The two slanted sides end 18 apart and 13 higher; the arc of radius 15 takes
 * the long way round between them, which puts the centre of the head at y - 25 and its top at y -
 * 40. The text's baseline at y - 19.5 centres one character in the head.
 */
const pin = (x, y, colour, content) =>
  path(`M${x} ${y}l-9 -13A15 15 0 1 1 ${x + 9} ${y - 13}Z`, colour, 'stroke="#fff" stroke-width="1.5"') +
  text(x, y - 19.5, 14, content, paper, 700);

/** A paper or form whose marked row shows where a number stands. */
function form(w, h, title, rows, marked, ground = paper) {
  // The rows share the height from 30% to 92%, just inside the sheet, which ends at 94%. Four rows
  // at h = 190 begin at 57 and are 29.45 apart.
  const [top, step] = [h * 0.3, (h * 0.62) / rows.length];
  // Half a row at most, so that many rows shrink their text instead of overlapping, and never
  // above 14: with a step of 29.45 the half would be 14.7, and 14 is taken.
  const size = Math.min(14, step * 0.5);
  return (
    rect(0, 0, w, h, '#dfe7ed') +
    rect(w * 0.04, h * 0.06, w * 0.92, h * 0.88, ground, 8) +
    text(w / 2, h * 0.2, size * 1.2, title, dark, 700) +
    rows
      .map(([label, value], row) => {
        const y = top + row * step;
        // `marked` counts from 0; -1 matches no row and leaves a plain paper. The frame has to
        // come before the texts, as SVG paints later elements over earlier ones.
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

/** The top of one of the app's own screens, as the answers of the help show it. */
function screen(w, h, title, rows, marked) {
  // The bar takes 26 and a gap of 4 follows. Each step holds a card and the 4 below it: three rows
  // at h = 150 give steps of 40, with cards from 30, 70 and 110, the last ending at 146.
  const step = (h - 30) / rows.length;
  return (
    rect(0, 0, w, h, '#f5f7f9', 8) +
    path(`M0 8Q0 0 8 0H${w - 8}Q${w} 0 ${w} 8V26H0Z`, blue) +
    text(w / 2, 18, 12, title, paper, 700) +
    rows
      .map(([label, value], row) => {
        const y = 30 + row * step;
        const chosen = row === marked;
        // A card is 4 lower than its step, so its middle is at step / 2 - 2; the baseline lies 4.5
        // below that, hence + 2.5. Label and value share this line from both sides, and nothing
        // wraps or shortens them.
        return (
          rect(8, y, w - 16, step - 4, paper, 5, chosen ? `stroke="${red}" stroke-width="1.5"` : `stroke="${line}"`) +
          text(16, y + step / 2 + 2.5, 10.5, label, quiet, 400, 'start') +
          text(w - 16, y + step / 2 + 2.5, 10.5, value, chosen ? red : dark, chosen ? 700 : 400, 'end')
        );
      })
      .join('')
  );
}

/**
 * The horizon is at half the height. City stands on 230 of its own units, so it is raised by 230
 * times its scale: at 320 × 200 the scale is 0.82 and the origin 100 - 189 = -89. The tallest
 * houses then begin above the picture, and the surrounding svg has to cut them off.
 */
const street = (w, h) =>
  rect(0, 0, w, h, '#cfe4f0') +
  at(0, h * 0.5 - (w / 390) * 230, w / 390, city('#8fb4c9', 0.6)) +
  rect(0, h * 0.5, w, h * 0.5, '#8b959e') +
  rect(0, h * 0.5, w, h * 0.035, '#c3cad0') +
  stroke(`M0 ${h * 0.9}H${w}`, '#fff', h * 0.025, `stroke-dasharray="${w * 0.14} ${w * 0.09}"`);

/**
 * Both cars get the same lamps, and their colour alone makes the picture one of fronts or of
 * rears.
 */
const crash = (w, h, lamps) => {
  // The pair is laid out in 190 units of width. The 138 keep it inside the height: it starts at
  // 42%, and a car's 76 units take at most 76 / 138 = 55% more. For 380 × 207 the smaller ratio,
  // 1.5, wins over 2.
  const scale = Math.min(w / 190, h / 138);
  const [left, top] = [w / 2 - 95 * scale, h * 0.42];
  // The bodies meet here: the left one ends at 6 + 91 = 97, the right one begins at 86 + 9 = 95.
  // The star hides the seam and so is drawn last.
  const middle = [left + 92 * scale, top + 44 * scale];
  return (
    street(w, h) +
    at(left + 86 * scale, top - 8 * scale, scale, carEnd('#5b6f80', lamps, '奥A·67890')) +
    at(left + 6 * scale, top, scale, carEnd('#2b9ddd', lamps)) +
    path(star(...middle, 13 * scale), '#ffc83d', `stroke="${red}" stroke-width="${scale * 1.5}"`)
  );
};

/**
 * Scaled by the width alone and centred vertically, so a flat picture shows a middle strip of the
 * 240 × 240 drawing. At 240 × 150 that is 45 to 195, which still holds the dashed circle from 86
 * to 186.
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
 * Sixteen corners, 22.5° apart and clockwise from the top, alternate between r and 0.55 r, which
 * gives eight spikes. Around 0, 0 with r = 10 the path begins `M0.0 -10.0L2.1 -5.1`. Crash,
 * further up, may use this constant because it runs only when a scene is asked for, after the
 * whole module has loaded.
 */
const star = (x, y, r) =>
  `M${Array.from({ length: 16 }, (_, k) => {
    const reach = k % 2 ? r * 0.55 : r;
    const turn = (k * Math.PI) / 8;
    return `${(x + reach * Math.sin(turn)).toFixed(1)} ${(y - reach * Math.cos(turn)).toFixed(1)}`;
  }).join('L')}Z`;

/**
 * x, y is the centre of the disc, not the foot of the post. The disc covers the top of the post,
 * so the post comes first. The red ring spans 11 to 15 and thus ends exactly at the blue edge,
 * inside a white rim of 2. The size is fixed, whatever the picture's.
 */
const sign = (x, y) =>
  rect(x - 2, y, 4, 70, '#76828c') +
  circle(x, y, 17, '#fff') +
  circle(x, y, 15, blue) +
  `<circle cx="${x}" cy="${y}" r="13" fill="none" stroke="${red}" stroke-width="4"/>` +
  stroke(`M${x - 9} ${y - 9}l18 18M${x + 9} ${y - 9}l-18 18`, red, 4);

/** The self-service terminal; its screen tells the step, a card lies in front. */
const terminal = (step, label, cards) =>
  rect(0, 0, 351, 221, '#dcf0fa') +
  circle(175, 250, 130, '#c4e3f3') +
  rect(60, 30, 130, 182, '#3d5a70', 10) +
  rect(72, 42, 106, 78, paper, 5) +
  circle(125, 68, 14, blue) +
  text(125, 74, 17, step, paper, 700) +
  text(125, 106, 12.5, label, dark, 700) +
  rect(84, 134, 60, 6, '#1c2f3d', 3) +
  rect(84, 150, 82, 50, '#4f7087', 5) +
  cards;
/**
 * 92 × 58 from its upper left corner. The title sits in the top 20 units, so that cards laid over
 * one another 44 apart, as in terminalStart, all keep theirs visible.
 */
const idCard = (x, y, title, colour) =>
  rect(x, y, 92, 58, colour, 7, 'stroke="#fff" stroke-width="2"') +
  text(x + 10, y + 20, 12, title, paper, 700, 'start') +
  rect(x + 10, y + 30, 40, 4, '#fff', 2, 'opacity=".7"') +
  rect(x + 10, y + 40, 54, 4, '#fff', 2, 'opacity=".7"');

/**
 * Symmetrical about x = 160, between 20 and 300. The mirror's logo uses the same outline and
 * centres it by that: at w = 380 the shift of 30.4 brings 160 to 190.4.
 */
const mirrorShape =
  'M34 48Q160 34 286 48Q300 50 299 66L294 128Q292 142 278 143Q160 152 42 143Q28 142 26 128L21 66Q20 50 34 48Z';
/**
 * The mount comes first, as the body has to cover its lower end. Content is placed in these fixed
 * coordinates and has to fit the screen, x from 40 to 280 and y from 60 to 130; nothing clips it.
 */
const mirror = (content) =>
  rect(148, 14, 22, 34, '#76828c', 5) + path(mirrorShape, dark) + rect(40, 60, 240, 70, '#0d1a24', 10) + content;

/** A QR code with the text "Movra": one hexadecimal number a row. */
const codeRows =
  '1fc77f 104c41 17595d 175f5d 175d5d 105a41 1fd57f 001000 17c67c 1a1bc9 1cd56a 05a7ce 06792b 00112c 1fc292 10583e 175a9a 1757e4 175d60 1043cc 1fd522';

/**
 * Laid out for exactly 390 × 844, with 195 as the middle. The title is at 120 and the button
 * begins at 714, so content has the space between them.
 */
const helpOverlay = (title, content) =>
  `<defs>${sky('sky', '#0a5c8a', '#06324c')}</defs>${rect(0, 0, 390, 844, 'url(#sky)')}` +
  text(195, 120, 26, title, paper, 700) +
  content +
  rect(115, 714, 160, 46, 'none', 23, 'stroke="#fff" stroke-width="1.5"') +
  text(195, 743, 17, '知道了', paper, 700);
/**
 * A nested svg has its own origin and clips at its edge. Both are needed here: street draws from
 * 0, 0 and lets its houses reach above the top.
 */
const cameraView = (x, y, w, h) =>
  `<svg x="${x}" y="${y}" width="${w}" height="${h}">${street(w, h)}${at(w * 0.2, h * 0.5, w / 420, car('#2b9ddd'))}${at(w * 0.56, h * 0.62, w / 420, car(amber))}</svg>`;

/**
 * Each scene picks what it needs from one object: w, h and `glyph`, which the caller brings along
 * to draw an icon by name. Scenes that ignore w and h, such as those of the terminal with 351 ×
 * 221, fill only a ground of their own fixed size. As all entries are functions, nothing is drawn
 * while the module loads.
 */
export const scenes = {
  // All measures are parts of w, the line width too, so the mark looks the same at every size.
  logo: ({ w, glyph }) =>
    rect(0, 0, w, w, '#2b9ddd', w * 0.29) + glyph('shield-check', w / 2, w / 2, w * 0.5625, '#fff', w / 28),
  startImage: ({ w, glyph }) => rect(0, 0, w, w, blue) + glyph('shield-check', w / 2, w / 2, w * 0.56, '#fff', w / 28),
  mirrorLogo: ({ w }) =>
    rect(0, 0, w, w, '#5b46b5', w * 0.26) +
    at(w * 0.08, w * 0.24, w / 380, rect(148, 14, 22, 40, '#fff', 5) + path(mirrorShape, '#fff')) +
    at(w * 0.08, w * 0.24, w / 380, stroke('M74 118 112 76M124 118 162 76', '#a99be6', 16)),
  // `textLength` forces the name to 59 units in whatever font is found. It thus runs from 62 to
  // 121 and keeps a gap of 10 to the lines on both sides.
  maker: () =>
    `<g fill="#fff"><rect y="4.5" width="52" height="1" opacity=".6"/><rect x="131" y="4.5" width="52" height="1" opacity=".6"/>` +
    `<text x="62" y="9" font-family="system-ui, sans-serif" font-size="11" font-weight="700" textLength="59">KAVRU</text></g>`,
  // The inner svg clips the houses, which would reach down to 20 + 0.6 × 230 = 158. The car's
  // wheels end at h - 54 + 37.5 = h - 16.5, level with the ends of the pale ground.
  banner: ({ w, h, glyph }) =>
    rect(0, 0, w, h, blue, 10) +
    `<svg width="${w}" height="${h}">${at(150, 20, 0.6, city())}${path(`M0 ${h - 16}Q${w / 2} ${h - 34} ${w} ${h - 16}V${h}H0Z`, '#fff', 'opacity=".2"')}${at(270, h - 54, 0.75, car('#fff'))}</svg>` +
    rect(20, 27, 52, 52, '#fff', 15, 'opacity=".2"') +
    glyph('shield-check', 46, 53, 32, '#fff', 2) +
    text(86, 51, 21, 'Lunvik', paper, 700, 'start') +
    text(86, 73, 13, '查违法、缴罚款、问交警', paper, 400, 'start'),
  mirrorCode: ({ w }) => {
    // 21 cells and a white margin of 4 on each side, which readers need to find the code.
    const unit = w / 29;
    // A number loses its leading zeros, and without the padding its row would slide to the left:
    // `001000` has 13 binary digits and gets 8 zeros in front. Each 1 becomes a square moved by
    // the margin of 4; a 0 yields an empty list, which flatMap drops.
    const cells = codeRows
      .split(' ')
      .flatMap((row, y) =>
        [...Number.parseInt(row, 16).toString(2).padStart(21, '0')].flatMap((bit, x) =>
          bit === '1' ? `M${x + 4} ${y + 4}h1v1h-1z` : [],
        ),
      );
    // One path for all cells, with crisp edges, so that no pale seams show between neighbours
    // where a cell isn't a whole number of pixels.
    return rect(0, 0, w, w, '#fff') + at(0, 0, unit, path(cells.join(''), '#000', 'shape-rendering="crispEdges"'));
  },

  // Only the landscape is clipped to the circle. Car and badge follow after the group is closed,
  // because the badge reaches beyond the rim: its centre is 52 from the middle and its radius 21,
  // together 73 against 70.
  goodNews: ({ glyph }) =>
    `<clipPath id="round"><circle cx="75" cy="75" r="70"/></clipPath><g clip-path="url(#round)">` +
    rect(0, 0, 150, 150, '#e6f6ef') +
    at(0, 22, 0.39, city(green, 0.12)) +
    path('M0 104Q75 90 150 104V150H0Z', '#bfe6d3') +
    rect(0, 116, 150, 40, '#7d8b96') +
    stroke('M4 133H150', '#fff', 2.5, 'stroke-dasharray="14 10"') +
    `</g>${at(27, 78, 0.8, car('#2b9ddd'))}` +
    circle(112, 38, 21, '#fff') +
    circle(112, 38, 18, green) +
    glyph('check', 112, 38, 24, '#fff', 3),
  noEntry: ({ w }) => circle(w / 2, w / 2, w / 2, red) + rect(w * 0.2, w * 0.41, w * 0.6, w * 0.18, '#fff', 2),
  noPhoto: ({ h, glyph }) =>
    glyph('photo-off', 42, h / 2, 28, '#8d99a5') + text(66, 26.5, 17, '暂无现场照片', '#8d99a5', 400, 'start'),
  bankMark: ({ w, h }) => rect(0, 0, w, h, '#0f7c80', 4) + text(w / 2, 17, 13, '银联', paper, 700),
  // The unseen path `ring` only guides the lettering. It is an arc of radius 43 around 60, 60, so
  // the seal fits together at w = 120 alone. The long way over the top measures about 172, enough
  // for the 138 that the text is stretched to.
  seal: ({ w }) =>
    `<g fill="none" stroke="${red}" opacity=".85"><circle cx="${w / 2}" cy="${w / 2}" r="${w / 2 - 3}" stroke-width="3"/><path id="ring" d="M21 78A43 43 0 1 1 99 78" stroke="none"/></g>` +
    `<g fill="${red}" opacity=".85" font-family="'Noto Serif CJK SC', serif" font-weight="700"><text font-size="12"><textPath href="#ring" startOffset="50%" text-anchor="middle" textLength="138">Vessa市交警支队一大队</textPath></text>` +
    `<text x="60" y="94" font-size="10.5" text-anchor="middle">处罚专用章</text>${path('M60 41l4.7 14.400h15.200l-12.3 8.9 4.7 14.5-12.3-9-12.3 9 4.7-14.5-12.3-8.900h15.200z', red)}</g>`,

  // The first of the four slots is filled and the rest wait with a plus. They are 65 wide and 76
  // apart, so an icon's 79.5 is 47 + 32.5, the middle of its slot.
  helpCamera: ({ glyph }) =>
    helpOverlay(
      '看路口，存路线',
      cameraView(35, 170, 320, 200) +
        glyph('swipe-left', 195, 420, 48, '#fff') +
        text(195, 476, 18, '左右滑动，看同一路口的其它方向', paper) +
        [0, 1, 2, 3]
          .map(
            (k) =>
              rect(47 + k * 76, 530, 65, 50, k ? 'none' : blue, 6, 'stroke="#fff" stroke-dasharray="4 3"') +
              glyph(k ? 'plus' : 'photo', 79.5 + k * 76, 555, 24, '#fff'),
          )
          .join('') +
        text(195, 622, 18, '点一个空格，把这幅画面存进我的路线', paper),
    ),
  // The first district is bold with its arrow down, as if opened. Rows are 54 apart, and the fifth
  // ends with its line at 440, inside the panel's 470.
  helpDistricts: ({ glyph }) =>
    helpOverlay(
      '路况视频在这里',
      rect(35, 170, 118, 300, '#fff', 10) +
        text(94, 200, 15, '我的路线', dark, 700) +
        cameraView(47, 216, 94, 66) +
        cameraView(47, 296, 94, 66) +
        rect(165, 170, 190, 300, '#fff', 10) +
        ['江左区', '江右区', '河口区', '北湖区', '南湖区']
          .map(
            (name, k) =>
              text(183, 206 + k * 54, 16, name, dark, k ? 400 : 700, 'start') +
              glyph(k ? 'chevron-right' : 'chevron-down', 334, 200 + k * 54, 20, quiet) +
              rect(183, 224 + k * 54, 160, 1, line),
          )
          .join('') +
        glyph('hand-finger', 262, 520, 48, '#fff') +
        text(195, 580, 18, '点一个区，选择要看的路口', paper) +
        text(195, 612, 18, '存下的路线都在左边', paper),
    ),

  recordRoute: ({ w, h }) =>
    townMap(w, h) +
    trip(w, h, 9) +
    pin(w * 0.14, h * 0.66, green, '起') +
    pin(w * 0.86, h * 0.14, red, '终') +
    at(w * 0.36, h * 0.38 - 38, 0.85, car('#2b9ddd')),
  // Everything is laid out at 575 × 300 and scaled by the width, so another ratio leaves a strip
  // empty or loses one. The circle at 345, 114 lies on the red leg, at 0.6 of the width and 0.38
  // of the height. The bubble's one sharp corner points to it.
  shareTrip: ({ w, glyph }) =>
    at(
      0,
      0,
      w / 575,
      townMap(575, 300) +
        trip(575, 300, 12) +
        pin(80, 198, green, '起') +
        circle(345, 114, 26, blue, 'stroke="#fff" stroke-width="5"') +
        glyph('navigation', 345, 111, 28, '#fff') +
        path('M368 156h160a16 16 0 0 1 16 16v56a16 16 0 0 1-16 16h-160a16 16 0 0 1-16-16v-74z', '#fff') +
        text(446, 196, 23, '我在路上', dark, 700) +
        text(446, 224, 17, '还有 12 分钟到', quiet),
    ),
  savedRoad: ({ w, h }) => townMap(w, h) + trip(w, h, 4),

  study: ({ w, h, glyph }) =>
    rect(0, 0, w, h, blue, 10) +
    at(0, 18, w / 390, city()) +
    rect(46, 26, 168, 104, dark, 10) +
    rect(53, 33, 154, 90, '#eef8fd', 5) +
    at(66, 72, 0.5, car('#2b9ddd')) +
    at(134, 72, 0.5, car(amber)) +
    circle(130, 78, 22, '#fff', 'opacity=".9"') +
    path('M123 66 143 78 123 90Z', blue) +
    rect(100, 130, 60, 8, dark, 3) +
    circle(258, 76, 38, '#ffd36b') +
    text(258, 89, 33, '-3', '#7a4f00', 700) +
    glyph('school', 258, 138, 34, '#fff'),
  terminalStart: () =>
    terminal(
      '1',
      '实名认证',
      idCard(222, 60, '身份证', blue) + idCard(232, 104, '驾驶证', '#d17b00') + idCard(242, 148, '银行卡', green),
    ),
  terminalCard: () =>
    terminal(
      '2',
      '放上证件',
      idCard(100, 146, '身份证', blue) + stroke('M262 175H214M228 161 214 175 228 189', blue, 6),
    ),
  terminalDone: ({ glyph }) =>
    terminal(
      '3',
      '刷银行卡',
      idCard(100, 146, '银行卡', green) + circle(268, 110, 36, green) + glyph('check', 268, 110, 44, '#fff', 5),
    ),

  crashFront: ({ w, h }) => crash(w, h, '#ffe9a8'),
  crashRear: ({ w, h }) => crash(w, h, '#e8605c'),
  crashDetail: ({ w, h }) => crashDetail(w, h),
  parkedFront: ({ w, h }) => street(w, h) + sign(w * 0.84, h * 0.3) + at(w * 0.18, h * 0.3, 1.45, carEnd('#2b9ddd')),
  // Four times the size, so that the plate fills the view: its middle, 50, 55, comes to w / 2 and
  // 15 below h / 2.
  parkedPlate: ({ w, h }) => rect(0, 0, w, h, '#8b959e') + at(w / 2 - 200, h / 2 - 205, 4, carEnd('#2b9ddd')),
  parkedRear: ({ w, h }) =>
    street(w, h) + sign(w * 0.14, h * 0.3) + at(w * 0.34, h * 0.3, 1.45, carEnd('#2b9ddd', '#e8605c')),

  // The two papers are drawn at 319 × 190 and then shrunk as a whole, to about 198 × 118, so their
  // text keeps its proportions.
  papers: ({ w, h }) =>
    rect(0, 0, w, h, '#c9b79c') +
    at(w * 0.08, h * 0.08, 0.62, drivingLicence(319, 190)) +
    at(w * 0.12, h * 0.5, 0.62, vehicleLicence(319, 190)),
  vehicleLicence: ({ w, h }) => vehicleLicence(w, h),
  drivingLicence: ({ w, h }) => drivingLicence(w, h),
  archiveNumber: ({ w, h }) =>
    form(
      w,
      h,
      '机动车驾驶证副页',
      [
        ['姓名', '王小路'],
        ['档案编号', '807300123456'],
        ['记录', '请于有效期届满前换证'],
      ],
      1,
      '#f3faf6',
    ),
  // The last row has no label: it is a hint below the marked number, not a field of the paper.
  vehicleCode: ({ w, h }) =>
    form(
      w,
      h,
      '机动车行驶证',
      [
        ['号牌号码', '奥A12345'],
        ['车辆类型', '小型轿车'],
        ['车辆识别代号', '***********123456'],
        ['', '填写最后六位'],
      ],
      2,
      '#f3f8fc',
    ),
  decisionNumber: ({ w, h }) =>
    form(
      w,
      h,
      '公安交通管理处罚决定书',
      [
        ['编号', '8073011234567890'],
        ['被处罚人', '王小路'],
        ['车辆牌号', '奥A12345'],
      ],
      0,
    ),
  mirrorSerial: ({ w, h }) =>
    rect(0, 0, w, h, '#dcf0fa') +
    mirror(
      text(160, 88, 13, 'Movra 智能后视镜', paper) + text(160, 114, 14, '序列号 2015030812345678', '#ffd36b', 700),
    ) +
    stroke('M160 186V158M148 170 160 158 172 170', red, 5),
  // Six boxes of 24, 32 apart, run from 68 to 252 and so lie centred on 160. Three are filled,
  // which shows the code half typed.
  mirrorActivation: ({ w, h }) =>
    rect(0, 0, w, h, '#dcf0fa') +
    mirror(
      text(160, 84, 13, '请输入激活码', paper) +
        [0, 1, 2, 3, 4, 5]
          .map(
            (k) =>
              rect(68 + k * 32, 94, 24, 28, '#22384a', 4) +
              text(80 + k * 32, 114, 16, k < 3 ? k + 1 : '', '#ffd36b', 700),
          )
          .join(''),
    ),

  helpRegister: ({ w, h }) =>
    screen(
      w,
      h,
      '注册',
      [
        ['手机号码', '138 0000 0000'],
        ['验证码', '获取验证码'],
        ['登录密码', '6-12位'],
      ],
      1,
    ),
  helpPassword: ({ w, h }) =>
    screen(
      w,
      h,
      '用户登录',
      [
        ['手机号码', '138 0000 0000'],
        ['登录密码', '••••••'],
        ['', '忘记密码'],
      ],
      2,
    ),
  helpCard: ({ w, h }) =>
    screen(
      w,
      h,
      '我',
      [
        ['我的驾照', ''],
        ['我的银行卡', '添加'],
        ['提醒设置', ''],
      ],
      1,
    ),
  helpRemind: ({ w, h }) =>
    screen(
      w,
      h,
      '提醒设置',
      [
        ['违法提醒', '开'],
        ['年检提醒', '开'],
        ['换证提醒', '开'],
      ],
      0,
    ),
  helpVehicle: ({ w, h }) =>
    screen(
      w,
      h,
      '车辆列表',
      [
        ['我的车', '奥A12345'],
        ['关注车', '奥A67890'],
        ['', '添加收藏车辆'],
      ],
      2,
    ),
  helpPay: ({ w, h }) =>
    screen(
      w,
      h,
      '车辆违法',
      [
        ['罚￥200', '扣3分'],
        ['罚￥100', '扣0分'],
        ['', '办理'],
      ],
      2,
    ),
  // The map has square corners; the clip rounds them by 8, like the ground that `screen` draws for
  // the other answers.
  helpRoad: ({ w, h }) =>
    `<clipPath id="card"><rect width="${w}" height="${h}" rx="8"/></clipPath><g clip-path="url(#card)">${townMap(w, h)}${trip(w, h, 5)}</g>`,
};

/**
 * A declared function, unlike the constants above, exists before its line is reached. No row is
 * marked, and the ground is that of vehicleCode, which shows the same paper.
 */
function vehicleLicence(w, h) {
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
function drivingLicence(w, h) {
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
