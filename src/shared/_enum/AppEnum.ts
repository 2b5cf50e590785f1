import { MobileConstants_ } from '../../settings';
import { codeTable } from './codeTable';

/** The maker's apps: one for the mirror and one for each city that a user can choose. */
export const AppEnum = codeTable(
  (regionCode: string, city: string) => ({
    /** Two digits of the province and two of the city. */
    regionCode,
    city,
  }),
  {
    Movra: ['-1', '全国'],
    Lunvik: [MobileConstants_.regionCode, MobileConstants_.cityName],
    Tolvern交警: ['8074', 'Tolvern市'],
    Mirel交警: ['8075', 'Mirel市'],
    Kelda交警: ['8076', 'Kelda市'],
    Sorvin交警: ['8077', 'Sorvin市'],
    Lovath交警: ['8078', 'Lovath市'],
    Dreska交警: ['8079', 'Dreska市'],
    Ambrel交警: ['8080', 'Ambrel市'],
    Palden交警: ['8081', 'Palden市'],
    Ostrin交警: ['8082', 'Ostrin市'],
    Veymar交警: ['8083', 'Veymar市'],
  },
  (by) => ({ fromCityName: by('city') }),
);
