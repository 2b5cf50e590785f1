// The colours and shapes that a row of a table can name.
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';

const nodes = createRequire(import.meta.url)('@tabler/icons/tabler-nodes-outline.json');
const tokens = readFileSync(new URL('../../src/client/core/ui/tokens.css', import.meta.url), 'utf8');
const token = (name) => new RegExp(`--${name}: (#\\w+)`).exec(tokens)[1];

/** Each colour: for strokes, for soft grounds, and for solid grounds under white lines when that isn't the first. */
export const colours = {
  action: [token('sky-500'), token('sky-50')],
  sky: [token('sky-700'), token('sky-100'), token('sky-500')],
  green: [token('green-600'), token('green-50')],
  amber: [token('amber-600'), token('amber-50'), '#d17b00'],
  red: [token('red-600'), token('red-50')],
  violet: [token('violet-600'), token('violet-50')],
  teal: [token('teal-600'), token('teal-50')],
  ink: [token('ink-600'), token('ink-100')],
  faint: [token('ink-400'), token('ink-50')],
  white: [token('white')],
};

/** The icon's lines as one path; each begins at an absolute point. */
export const lines = (icon) => {
  if (!nodes[icon]) throw new Error(`No icon "${icon}"`);
  return nodes[icon].map(([, { d }]) => d).join('');
};
const round = (number) => Math.round(number * 100) / 100;
const stroked = (colour, width) =>
  `fill="none" stroke="${colour}" stroke-width="${round(width)}" stroke-linecap="round" stroke-linejoin="round"`;

/** An icon (or a character) in the middle of a point; the stroke is given in pixels of the screen. */
function glyph(icon, x, y, size, colour, stroke = 1.9) {
  if (icon === '-') return `<circle cx="${x}" cy="${y}" r="${round(size * 0.28)}" fill="${colour}"/>`;
  if (!nodes[icon] && icon.length === 1) {
    const style = `font-family="system-ui, sans-serif" font-weight="700" font-size="${size}" text-anchor="middle"`;
    return `<text x="${x}" y="${round(y + size * 0.36)}" fill="${colour}" ${style}>${icon}</text>`;
  }
  const scale = size / 24;
  const place = `translate(${round(x - size / 2)} ${round(y - size / 2)}) scale(${round(scale)})`;
  return `<path transform="${place}" ${stroked(colour, stroke / scale)} d="${lines(icon)}"/>`;
}

/** Every shape draws into w × h; `box` is the space that the icon's lines take in their 24 × 24 grid. */
export const shapes = {
  /** The icon alone, as large as the picture. */
  plain({ w, h, icon, main, box, fill = 'none' }) {
    const stroke = Math.max(1.3, Math.min(w, h) / 13);
    const scale = Math.min((w - stroke) / (box.width || 0.01), (h - stroke) / (box.height || 0.01));
    const x = (w - box.width * scale) / 2 - box.x * scale;
    const y = (h - box.height * scale) / 2 - box.y * scale;
    const place = `translate(${round(x)} ${round(y)}) scale(${round(scale)})`;
    const look = stroked(main, stroke / scale).replace('none', fill);
    return `<path transform="${place}" ${look} d="${lines(icon)}"/>`;
  },
  solid: (picture) => shapes.plain({ ...picture, fill: picture.main }),
  /** The icon alone with space around it: the picture is the whole button. */
  inset: ({ w, h, icon, main }) => glyph(icon, w / 2, h / 2, 24, main),
  key: (picture) => `<rect width="100%" height="100%" fill="#fff"/>${shapes.inset(picture)}`,
  tile: ({ w, h, icon, main, soft }) =>
    `<rect width="${w}" height="${h}" rx="${round(h * 0.29)}" fill="${soft}"/>` +
    glyph(icon, w / 2, h / 2, round(h * 0.56), main),
  soft: ({ w, h, icon, main, soft }) =>
    `<ellipse cx="${w / 2}" cy="${h / 2}" rx="${w / 2}" ry="${h / 2}" fill="${soft}"/>` +
    glyph(icon, w / 2, h / 2, round(h * 0.55), main),
  state: ({ w, h, icon, main, soft }) =>
    `<circle cx="${w / 2}" cy="${h / 2}" r="${w / 2}" fill="${soft}"/>${glyph(icon, w / 2, h / 2, 54, main, 3.4)}`,
  disc: ({ w, h, icon, solid }) =>
    `<circle cx="${w / 2}" cy="${h / 2}" r="${w / 2}" fill="${solid}"/>` +
    glyph(icon, w / 2, h / 2, round(w * 0.6), '#fff', Math.max(1.6, w / 22)),
  button: ({ w, h, icon, main }) =>
    `<circle cx="${w / 2}" cy="${h / 2}" r="${w / 2 - 0.5}" fill="#fff" stroke="${token('ink-200')}"/>` +
    glyph(icon, w / 2, h / 2, round(w * 0.56), main, 2),
  box: ({ w, icon, main }) =>
    `<rect width="${w}" height="${w}" rx="${round(w * 0.22)}" fill="${main}"/>${glyph(icon, w / 2, w / 2, w * 0.8, '#fff')}`,

  /** A map pin; its tip is the point that the map anchors. */
  pin({ w, h, icon, solid, tip = [w / 2, h - 1] }) {
    const [x, y] = tip;
    const r = Math.min(x - 1, w - x - 1, y * 0.4);
    const centre = r + 1;
    const slope = Math.acos(r / (y - centre));
    const side = r * Math.sin(slope);
    const height = centre + r * Math.cos(slope);
    const arc = `A${round(r)} ${round(r)} 0 1 1 ${round(x + side)} ${round(height)}Z`;
    return (
      `<path d="M${x} ${y}L${round(x - side)} ${round(height)}${arc}" fill="${solid}" stroke="#fff" stroke-linejoin="round"/>` +
      glyph(icon, x, round(centre), round(r * 1.25), '#fff', Math.max(1.4, r / 9))
    );
  },
  /** A map sign whose lower right corner is on the point. Filled: told by others; white: the user's own. */
  drop({ w, h, icon, main, solid, ground = solid, ink = '#fff' }) {
    const size = Math.min(w, h);
    const r = size / 2 - 1;
    const [x, y] = [w - size / 2, h - size / 2];
    const shape = `M${w - 1} ${h - 1}H${x}A${r} ${r} 0 1 1 ${w - 1} ${y}Z`;
    const edge = ground === solid ? '#fff' : main;
    return (
      `<path d="${shape}" fill="${ground}" stroke="${edge}" stroke-width="1.5" stroke-linejoin="round"/>` +
      glyph(icon, x, y, round(size * 0.6), ink, 1.8)
    );
  },
  own: (picture) => shapes.drop({ ...picture, ground: '#fff', ink: picture.main }),

  /** Where the user is; with a heading it points up and the map turns it. */
  here: ({ w, h, main }) =>
    `<circle cx="${w / 2}" cy="${h / 2}" r="${w / 2}" fill="${main}" opacity=".2"/>` +
    `<circle cx="${w / 2}" cy="${h / 2}" r="${round(w * 0.24)}" fill="${main}" stroke="#fff" stroke-width="${round(w / 14)}"/>`,
  heading: ({ w, h, main }) =>
    `<circle cx="${w / 2}" cy="${h / 2}" r="${w / 2}" fill="${main}" opacity=".2"/>` +
    `<circle cx="${w / 2}" cy="${h / 2}" r="${round(w * 0.34)}" fill="#fff"/>` +
    `<path transform="translate(${w / 2} ${h / 2}) scale(${round(w / 100)})" d="M0 -27L19 19L0 10L-19 19Z" fill="${main}"/>`,

  /** The points of the unlock pattern. */
  ring: ({ w, main }) =>
    `<circle cx="${w / 2}" cy="${w / 2}" r="${w / 2 - 1.5}" fill="#fff" stroke="${main}" stroke-width="1.5"/>`,
  dot: ({ w, main, soft }) =>
    `<circle cx="${w / 2}" cy="${w / 2}" r="${w / 2 - 1.5}" fill="${soft}" stroke="${main}" stroke-width="2"/>` +
    `<circle cx="${w / 2}" cy="${w / 2}" r="${w / 6}" fill="${main}"/>`,
  scene: ({ w, h, scene }) => scene({ w, h, glyph }),
};
