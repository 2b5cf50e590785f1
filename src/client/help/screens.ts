/*
 * Collects the help views in one record under their class names. `satisfies` checks it against the
 * names of HelpPlace, yet keeps the exact class type of every entry.
 */
import type { HelpPlace, ScreensOf } from '../places';
import { SetupHelpHomeView } from './SetupHelpHomeView';
import { SetupKnowSearchResultView } from './SetupKnowSearchResultView';
import { SetupKnowSearchView } from './SetupKnowSearchView';
import { SetupKnowServiceView } from './SetupKnowServiceView';
import { SetupQuestionView } from './SetupQuestionView';

export const screens = {
  SetupKnowSearchView,
  SetupHelpHomeView,
  SetupQuestionView,
  SetupKnowSearchResultView,
  SetupKnowServiceView,
} satisfies ScreensOf<typeof HelpPlace>;
