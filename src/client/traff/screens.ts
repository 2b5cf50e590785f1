import type { ScreensOf, TraffPlace } from '../places';
import { SetupClwzServiceView } from './SetupClwzServiceView';
import { SetupClwzServingMainView } from './SetupClwzServingMainView';
import { SetupJszServiceView } from './SetupJszServiceView';
import { SetupJszServingMainView } from './SetupJszServingMainView';
import { SetupTraffSelectCardView } from './SetupTraffSelectCardView';

export const screens = {
  SetupClwzServingMainView,
  SetupJszServingMainView,
  SetupJszServiceView,
  SetupClwzServiceView,
  SetupTraffSelectCardView,
} satisfies ScreensOf<typeof TraffPlace>;
