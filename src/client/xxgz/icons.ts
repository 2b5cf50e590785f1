// Written by scripts/pictures.mjs from scripts/pictures/tables/xxgz.mjs.
import { drawIcon } from '../core/ui/drawIcon';
import { icon as coreIcon } from '../core/ui/icons';

/**
 * The shared icons are spread first, so an entry below replaces a shared one of the same name.
 */
export const icon = {
  ...coreIcon,
  calendar: drawIcon(
    'M4 7a2 2 0 0 1 2 -2h12a2 2 0 0 1 2 2v12a2 2 0 0 1 -2 2h-12a2 2 0 0 1 -2 -2v-12M16 3v4M8 3v4M4 11h16',
  ),
  clock: drawIcon('M3 12a9 9 0 1 0 18 0a9 9 0 0 0 -18 0M12 7v5l3 3'),
};
