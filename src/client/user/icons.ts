// Written by scripts/pictures.mjs from scripts/pictures/tables/user.mjs.
import { drawIcon } from '../core/ui/drawIcon';
import { icon as coreIcon } from '../core/ui/icons';

export const icon = {
  ...coreIcon,
  creditCard: drawIcon(
    'M3 8a3 3 0 0 1 3 -3h12a3 3 0 0 1 3 3v8a3 3 0 0 1 -3 3h-12a3 3 0 0 1 -3 -3l0 -8M3 10l18 0M7 15l.01 0M11 15l2 0',
  ),
  message: drawIcon(
    'M8 9h8M8 13h6M18 4a3 3 0 0 1 3 3v8a3 3 0 0 1 -3 3h-5l-5 3v-3h-2a3 3 0 0 1 -3 -3v-8a3 3 0 0 1 3 -3h12',
  ),
};
