/*
 * Gathers the views under the names with which an XxgzPlace is made; `satisfies` checks the set
 * while keeping each class's own type.
 */
import type { ScreensOf, XxgzPlace } from '../places';
import { SetupLimit2View } from './SetupLimit2View';
import { SetupLimitDetailView } from './SetupLimitDetailView';
import { SetupLimitView } from './SetupLimitView';
import { SetupQueryLimitByAreaView } from './SetupQueryLimitByAreaView';
import { SetupXxgzServiceView } from './SetupXxgzServiceView';

export const screens = {
  SetupXxgzServiceView,
  SetupLimit2View,
  SetupLimitView,
  SetupQueryLimitByAreaView,
  SetupLimitDetailView,
} satisfies ScreensOf<typeof XxgzPlace>;
