// Written by scripts/pictures.mjs from scripts/pictures/tables/home.mjs.
import { drawIcon } from '../core/ui/drawIcon';
import { icon as coreIcon } from '../core/ui/icons';

/**
 * The core icons are spread first, so a name given here replaces a core icon of the same name.
 * Each drawing is made once, when the module loads, and shared by the screens that use it.
 */
export const icon = {
  ...coreIcon,
  share: drawIcon('M13 4v4c-6.575 1.028 -9.02 6.788 -10 12c-.037 .206 5.384 -5.962 10 -6v4l8 -7l-8 -7'),
  trash: drawIcon(
    'M4 7l16 0M10 11l0 6M14 11l0 6M5 7l1 12a2 2 0 0 0 2 2h8a2 2 0 0 0 2 -2l1 -12M9 7v-3a1 1 0 0 1 1 -1h4a1 1 0 0 1 1 1v3',
  ),
  wifiOff: drawIcon(
    'M12 18l.01 0M9.172 15.172a4 4 0 0 1 5.656 0M6.343 12.343a7.963 7.963 0 0 1 3.864 -2.14m4.163 .155a7.965 7.965 0 0 1 3.287 2M3.515 9.515a12 12 0 0 1 3.544 -2.455m3.101 -.92a12 12 0 0 1 10.325 3.374M3 3l18 18',
  ),
};
