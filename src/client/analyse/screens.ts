/*
 * Maps the screen names of the analysis area to the classes that draw them. `AnalysePlace` is
 * imported as a type, so that import is gone at run time and can't form a cycle with the places.
 */
import type { AnalysePlace, ScreensOf } from '../places';
import { DrunkDrivingView } from './DrunkDrivingView';
import { HighOccurMap } from './HighOccurMap';
import { HighOccurViolation } from './HighOccurViolation';
import { LawRegulation } from './LawRegulation';
import { SetupAnalyseErrorView } from './SetupAnalyseErrorView';
import { SetupAnalyseHomeView } from './SetupAnalyseHomeView';
import { SetupAnalyseVecListView } from './SetupAnalyseVecListView';
import { SetupHistoricalDataAnalyseView } from './SetupHistoricalDataAnalyseView';
import { SetupJdcAnalyseView } from './SetupJdcAnalyseView';
import { SetupPhotoView } from './SetupPhotoView';
import { SetupVecDetailView } from './SetupVecDetailView';
import { SetupWfxwListView } from './SetupWfxwListView';

/**
 * The keys are the names that an `AnalysePlace` is created with, such as 'LawRegulation';
 * `satisfies` checks them without widening the classes' own types.
 */
export const screens = {
  SetupAnalyseHomeView,
  HighOccurViolation,
  SetupAnalyseVecListView,
  SetupJdcAnalyseView,
  SetupHistoricalDataAnalyseView,
  HighOccurMap,
  DrunkDrivingView,
  SetupWfxwListView,
  SetupVecDetailView,
  LawRegulation,
  SetupPhotoView,
  SetupAnalyseErrorView,
} satisfies ScreensOf<typeof AnalysePlace>;
