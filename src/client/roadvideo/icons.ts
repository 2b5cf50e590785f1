// Written by scripts/pictures.mjs from scripts/pictures/tables/roadvideo.mjs.
import { drawIcon } from '../core/ui/drawIcon';
import { icon as coreIcon } from '../core/ui/icons';

/**
 * The core icons are spread first, so a drawing below wins over a core icon of the same name.
 */
export const icon = {
  ...coreIcon,
  camera: drawIcon(
    'M3 4a1 1 0 0 1 1 -1h16a1 1 0 0 1 1 1v2a1 1 0 0 1 -1 1h-16a1 1 0 0 1 -1 -1l0 -2M8 14a4 4 0 1 0 8 0a4 4 0 1 0 -8 0M19 7v7a7 7 0 0 1 -14 0v-7M12 14l.01 0',
  ),
  plus: drawIcon('M12 5l0 14M5 12l14 0'),
};
