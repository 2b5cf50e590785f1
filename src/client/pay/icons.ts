// Written by scripts/pictures.mjs from scripts/pictures/tables/pay.mjs.
import { drawIcon } from '../core/ui/drawIcon';
import { icon as coreIcon } from '../core/ui/icons';

/**
 * The core icons are spread first, so a picture drawn here replaces a core one of the same name.
 */
export const icon = {
  ...coreIcon,
  circleCheck: drawIcon('M3 12a9 9 0 1 0 18 0a9 9 0 1 0 -18 0M9 12l2 2l4 -4'),
  share: drawIcon('M13 4v4c-6.575 1.028 -9.02 6.788 -10 12c-.037 .206 5.384 -5.962 10 -6v4l8 -7l-8 -7'),
};
