/*
 * Gathers the home screens' classes into one table, keyed by class name, and has the compiler
 * check it against the home places.
 */
import type { HomePlace, ScreensOf } from '../places';
import { SetupChooseCityView } from './SetupChooseCityView';
import { SetupHomeView } from './SetupHomeView';
import { SetupNewsCardView } from './SetupNewsCardView';
import { SetupNewsDetailView } from './SetupNewsDetailView';
import { SetupPreLoginView } from './SetupPreLoginView';
import { SetupProvinceDetailView } from './SetupProvinceDetailView';
import { SetupRemindDetailView } from './SetupRemindDetailView';
import { SetupRemindView } from './SetupRemindView';
import { SetupSearchTermialMapView } from './SetupSearchTermialMapView';
import { SetupTerminalMapView } from './SetupTerminalMapView';

/**
 * The shorthand makes each class name the key, so renaming a class changes the table too.
 * `satisfies` checks the entries but keeps their exact types for whoever imports them.
 */
export const screens = {
  SetupHomeView,
  SetupChooseCityView,
  SetupProvinceDetailView,
  SetupNewsCardView,
  SetupNewsDetailView,
  SetupPreLoginView,
  SetupRemindView,
  SetupRemindDetailView,
  SetupSearchTermialMapView,
  SetupTerminalMapView,
} satisfies ScreensOf<typeof HomePlace>;
