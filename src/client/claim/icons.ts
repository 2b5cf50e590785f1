// Written by scripts/pictures.mjs from scripts/pictures/tables/claim.mjs.
import { drawIcon } from '../core/ui/drawIcon';
import { icon as coreIcon } from '../core/ui/icons';

/**
 * Adds `phone` to the core icons; coming after the spread, it wins over a namesake.
 */
export const icon = {
  ...coreIcon,
  phone: drawIcon(
    'M5 4h4l2 5l-2.5 1.5a11 11 0 0 0 5 5l1.5 -2.5l5 2v4a2 2 0 0 1 -2 2a16 16 0 0 1 -15 -15a2 2 0 0 1 2 -2',
  ),
};
