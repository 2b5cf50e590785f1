// Written by scripts/pictures.mjs from scripts/pictures/tables/gjhf.mjs.
import { drawIcon } from '../core/ui/drawIcon';
import { icon as coreIcon } from '../core/ui/icons';

export const icon = {
  ...coreIcon,
  play: drawIcon('M7 4v16l13 -8l-13 -8'),
};
