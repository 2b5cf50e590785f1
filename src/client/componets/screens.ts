/*
 * Lists the picker screens by view name; the compiler checks them against `ComponetPlace`.
 */
import type { ComponetPlace, ScreensOf } from '../places';
import { CarBrandConcartSelectView } from './CarBrandConcartSelectView';
import { CitySelectView } from './CitySelectView';

export const screens = { CarBrandConcartSelectView, CitySelectView } satisfies ScreensOf<typeof ComponetPlace>;
