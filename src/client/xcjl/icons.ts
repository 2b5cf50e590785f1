// Written by scripts/pictures.mjs from scripts/pictures/tables/xcjl.mjs.
import { drawIcon } from '../core/ui/drawIcon';
import { icon as coreIcon } from '../core/ui/icons';

/**
 * The core icons are spread first, so a key repeated below would replace the core icon of that
 * name, and screens here need just this one object. Each text is SVG path data whose coordinates
 * stay within 0 to 24, so a new icon has to fit the same square. Pieces like "l0 .01" in list are
 * strokes of almost no length: they need round or square line caps to show as dots.
 */
export const icon = {
  ...coreIcon,
  play: drawIcon('M7 4v16l13 -8l-13 -8'),
  pause: drawIcon(
    'M6 6a1 1 0 0 1 1 -1h2a1 1 0 0 1 1 1v12a1 1 0 0 1 -1 1h-2a1 1 0 0 1 -1 -1l0 -12M14 6a1 1 0 0 1 1 -1h2a1 1 0 0 1 1 1v12a1 1 0 0 1 -1 1h-2a1 1 0 0 1 -1 -1l0 -12',
  ),
  fast: drawIcon('M3 5v14l8 -7l-8 -7M14 5v14l8 -7l-8 -7'),
  fullScreen: drawIcon(
    'M4 8v-2a2 2 0 0 1 2 -2h2M4 16v2a2 2 0 0 0 2 2h2M16 4h2a2 2 0 0 1 2 2v2M16 20h2a2 2 0 0 0 2 -2v-2',
  ),
  back: drawIcon('M15 6l-6 6l6 6'),
  download: drawIcon('M4 17v2a2 2 0 0 0 2 2h12a2 2 0 0 0 2 -2v-2M7 11l5 5l5 -5M12 4l0 12'),
  downloaded: drawIcon('M3 12a9 9 0 1 0 18 0a9 9 0 1 0 -18 0M9 12l2 2l4 -4'),
  share: drawIcon('M13 4v4c-6.575 1.028 -9.02 6.788 -10 12c-.037 .206 5.384 -5.962 10 -6v4l8 -7l-8 -7'),
  trash: drawIcon(
    'M4 7l16 0M10 11l0 6M14 11l0 6M5 7l1 12a2 2 0 0 0 2 2h8a2 2 0 0 0 2 -2l1 -12M9 7v-3a1 1 0 0 1 1 -1h4a1 1 0 0 1 1 1v3',
  ),
  list: drawIcon('M9 6l11 0M9 12l11 0M9 18l11 0M5 6l0 .01M5 12l0 .01M5 18l0 .01'),
  photo: drawIcon(
    'M15 8h.01M3 6a3 3 0 0 1 3 -3h12a3 3 0 0 1 3 3v12a3 3 0 0 1 -3 3h-12a3 3 0 0 1 -3 -3v-12M3 16l5 -5c.928 -.893 2.072 -.893 3 0l5 5M14 14l1 -1c.928 -.893 2.072 -.893 3 0l3 3',
  ),
};
