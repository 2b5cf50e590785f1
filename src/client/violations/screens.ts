import type { ScreensOf, TraffPlace } from '../places';
import { SetupQueryOtherCarView } from './SetupQueryOtherCarView';
import { SetupQueryViolationsView } from './SetupQueryViolationsView';
import { SetupViolationsHistoryView } from './SetupViolationsHistoryView';
import { SetupViolationsPayView } from './SetupViolationsPayView';

export const screens = {
  SetupQueryViolationsView,
  SetupQueryOtherCarView,
  SetupViolationsHistoryView,
  SetupViolationsPayView,
} satisfies ScreensOf<typeof TraffPlace>;
