// Written by scripts/pictures.mjs from scripts/pictures/tables/user.mjs.
import { drawIcon } from '../core/ui/drawIcon';
import { icon as coreIcon } from '../core/ui/icons';

/**
 * The core icons come first, so an entry below replaces a core icon of the same name. An entry is
 * one SVG path string that may hold several separate strokes, a new one beginning at each capital
 * M. The round frames are made of two half arcs, because a single arc can't end where it began:
 * from x = 3 the first goes 18 to the right, to 21, and the second comes back, which gives radius
 * 9 around 12. Strokes such as `h.01` are almost without length and stand for dots. `helpCard` and
 * the login and licence screens take their pictures from here by name, so renaming an entry
 * touches them.
 */
export const icon = {
  ...coreIcon,
  alertCircle: drawIcon('M3 12a9 9 0 1 0 18 0a9 9 0 0 0 -18 0M12 8v4M12 16h.01'),
  car: drawIcon(
    'M5 17a2 2 0 1 0 4 0a2 2 0 1 0 -4 0M15 17a2 2 0 1 0 4 0a2 2 0 1 0 -4 0M5 17h-2v-6l2 -5h9l4 5h1a2 2 0 0 1 2 2v4h-2m-4 0h-6m-6 -6h15m-6 0v-5',
  ),
  chevronsLeft: drawIcon('M11 7l-5 5l5 5M17 7l-5 5l5 5'),
  circleCheck: drawIcon('M3 12a9 9 0 1 0 18 0a9 9 0 1 0 -18 0M9 12l2 2l4 -4'),
  circleX: drawIcon('M3 12a9 9 0 1 0 18 0a9 9 0 1 0 -18 0M10 10l4 4m0 -4l-4 4'),
  clock: drawIcon('M3 12a9 9 0 1 0 18 0a9 9 0 0 0 -18 0M12 7v5l3 3'),
  creditCard: drawIcon(
    'M3 8a3 3 0 0 1 3 -3h12a3 3 0 0 1 3 3v8a3 3 0 0 1 -3 3h-12a3 3 0 0 1 -3 -3l0 -8M3 10l18 0M7 15l.01 0M11 15l2 0',
  ),
  id: drawIcon(
    'M3 7a3 3 0 0 1 3 -3h12a3 3 0 0 1 3 3v10a3 3 0 0 1 -3 3h-12a3 3 0 0 1 -3 -3l0 -10M7 10a2 2 0 1 0 4 0a2 2 0 1 0 -4 0M15 8l2 0M15 12l2 0M7 16l10 0',
  ),
  infoCircle: drawIcon('M3 12a9 9 0 1 0 18 0a9 9 0 0 0 -18 0M12 9h.01M11 12h1v4h1'),
  login: drawIcon(
    'M15 8v-2a2 2 0 0 0 -2 -2h-7a2 2 0 0 0 -2 2v12a2 2 0 0 0 2 2h7a2 2 0 0 0 2 -2v-2M21 12h-13l3 -3M11 15l-3 -3',
  ),
  pencil: drawIcon('M4 20h4l10.5 -10.5a2.828 2.828 0 1 0 -4 -4l-10.5 10.5v4M13.5 6.5l4 4'),
  plus: drawIcon('M12 5l0 14M5 12l14 0'),
  receipt: drawIcon(
    'M5 21v-16a2 2 0 0 1 2 -2h10a2 2 0 0 1 2 2v16l-3 -2l-2 2l-2 -2l-2 2l-2 -2l-3 2M9 12h6M9 7l3 4.5M15 7l-3 4.5v4.5',
  ),
  shieldCheck: drawIcon(
    'M11.46 20.846a12 12 0 0 1 -7.96 -14.846a12 12 0 0 0 8.5 -3a12 12 0 0 0 8.5 3a12 12 0 0 1 -.09 7.06M15 19l2 2l4 -4',
  ),
  trash: drawIcon(
    'M4 7l16 0M10 11l0 6M14 11l0 6M5 7l1 12a2 2 0 0 0 2 2h8a2 2 0 0 0 2 -2l1 -12M9 7v-3a1 1 0 0 1 1 -1h4a1 1 0 0 1 1 1v3',
  ),
  umbrella: drawIcon('M4 12a8 8 0 0 1 16 0l-16 0M12 12v6a2 2 0 0 0 4 0'),
  message: drawIcon(
    'M8 9h8M8 13h6M18 4a3 3 0 0 1 3 3v8a3 3 0 0 1 -3 3h-5l-5 3v-3h-2a3 3 0 0 1 -3 -3v-8a3 3 0 0 1 3 -3h12',
  ),
};
