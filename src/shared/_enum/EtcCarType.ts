import { codeTable } from './codeTable';

/** Vehicle classes of the toll card, with the price of one trip in yuan. */
export const EtcCarType = codeTable(
  (code: string, price: string) => ({ code, price }),
  {
    二类车: ['2', '8'],
    三类车: ['3', '12'],
    四类车: ['4', '24'],
    五类车: ['5', '32'],
    六类车: ['6', '40'],
    T类车: ['7', ''],
  },
  (by) => ({ fromCode: by('code') }),
);
