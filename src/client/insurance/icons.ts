// Written by scripts/pictures.mjs from scripts/pictures/tables/insurance.mjs.
import { drawIcon } from '../core/ui/drawIcon';
import { icon as coreIcon } from '../core/ui/icons';

export const icon = {
  ...coreIcon,
  mapPin: drawIcon(
    'M9 11a3 3 0 1 0 6 0a3 3 0 0 0 -6 0M17.657 16.657l-4.243 4.243a2 2 0 0 1 -2.827 0l-4.244 -4.243a8 8 0 1 1 11.314 0',
  ),
  message: drawIcon(
    'M8 9h8M8 13h6M18 4a3 3 0 0 1 3 3v8a3 3 0 0 1 -3 3h-5l-5 3v-3h-2a3 3 0 0 1 -3 -3v-8a3 3 0 0 1 3 -3h12',
  ),
};
