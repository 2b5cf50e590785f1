// Written by scripts/pictures.mjs from scripts/pictures/tables/core.mjs.
import { drawIcon } from './drawIcon';

/**
 * Each `drawIcon` call runs once, when the module loads, and all users of a key share its result.
 * The strings are SVG path data: a capital M jumps to an absolute point, small letters go on from
 * the last one. So `chevronDown` runs from (6, 9) by (6, 6) to (12, 15), then by (6, -6) to (18,
 * 9). A stub such as `v.01` in `helpCircle` is a dot, which has no area of its own and shows only
 * when stroked.
 */
export const icon = {
  bell: drawIcon(
    'M10 5a2 2 0 1 1 4 0a7 7 0 0 1 4 6v3a4 4 0 0 0 2 3h-16a4 4 0 0 0 2 -3v-3a7 7 0 0 1 4 -6M9 17v1a3 3 0 0 0 6 0v-1',
  ),
  book: drawIcon('M3 19a9 9 0 0 1 9 0a9 9 0 0 1 9 0M3 6a9 9 0 0 1 9 0a9 9 0 0 1 9 0M3 6l0 13M12 6l0 13M21 6l0 13'),
  check: drawIcon('M5 12l5 5l10 -10'),
  chevronDown: drawIcon('M6 9l6 6l6 -6'),
  chevronRight: drawIcon('M9 6l6 6l-6 6'),
  chevronUp: drawIcon('M6 15l6 -6l6 6'),
  close: drawIcon('M18 6l-12 12M6 6l12 12'),
  helpCircle: drawIcon(
    'M3 12a9 9 0 1 0 18 0a9 9 0 0 0 -18 0M12 16v.01M12 13a2 2 0 0 0 .914 -3.782a1.98 1.98 0 0 0 -2.414 .483',
  ),
  home: drawIcon(
    'M5 12l-2 0l9 -9l9 9l-2 0M5 12v7a2 2 0 0 0 2 2h10a2 2 0 0 0 2 -2v-7M9 21v-6a2 2 0 0 1 2 -2h2a2 2 0 0 1 2 2v6',
  ),
  keyboard: drawIcon(
    'M2 8a2 2 0 0 1 2 -2h16a2 2 0 0 1 2 2v8a2 2 0 0 1 -2 2h-16a2 2 0 0 1 -2 -2l0 -8M6 10l0 .01M10 10l0 .01M14 10l0 .01M18 10l0 .01M6 14l0 .01M18 14l0 .01M10 14l4 .01',
  ),
  map: drawIcon(
    'M12 18.5l-3 -1.5l-6 3v-13l6 -3l6 3l6 -3v7M9 4v13M15 7v5M21.121 20.121a3 3 0 1 0 -4.242 0c.418 .419 1.125 1.045 2.121 1.879c1.051 -.89 1.759 -1.516 2.121 -1.879M19 18v.01',
  ),
  refresh: drawIcon('M20 11a8.1 8.1 0 0 0 -15.5 -2m-.5 -4v4h4M4 13a8.1 8.1 0 0 0 15.5 2m.5 4v-4h-4'),
  search: drawIcon('M3 10a7 7 0 1 0 14 0a7 7 0 1 0 -14 0M21 21l-6 -6'),
  user: drawIcon('M8 7a4 4 0 1 0 8 0a4 4 0 0 0 -8 0M6 21v-2a4 4 0 0 1 4 -4h4a4 4 0 0 1 4 4v2'),
};
