import { MobileConstants_ } from '../../settings';
import { codeTable } from './codeTable';

/** Cities by the first two characters of their plates. */
export const HphmCity = codeTable(
  (prefix: string, city: string) => ({ prefix, city }),
  {
    Vessa: [MobileConstants_.defaultPlatePrefix, MobileConstants_.cityName],
    Tolvern: ['奥B', 'Tolvern市'],
    Mirel: ['奥C', 'Mirel市'],
    Kelda: ['奥D', 'Kelda市'],
  },
  (by) => ({ cityByPrefix: by('prefix', 'city') }),
);
