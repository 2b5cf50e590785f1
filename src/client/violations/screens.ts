/*
 * Gathers the screens for violations under the names that a TraffPlace is created with, such as
 * 'SetupViolationsPayView'.
 */
import type { AwayScreensOf, TraffPlace } from '../places';
import { SetupPunishBookPayView } from './SetupPunishBookPayView';
import { SetupQueryOtherCarView } from './SetupQueryOtherCarView';
import { SetupQueryPunishBookView } from './SetupQueryPunishBookView';
import { SetupQueryViolationsView } from './SetupQueryViolationsView';
import { SetupViolationsHistoryView } from './SetupViolationsHistoryView';
import { SetupViolationsPayView } from './SetupViolationsPayView';

/**
 * `satisfies` checks the entries against the places but keeps the exact type of each screen.
 */
export const screens = {
  SetupQueryViolationsView,
  SetupQueryOtherCarView,
  SetupViolationsHistoryView,
  SetupViolationsPayView,
  SetupQueryPunishBookView,
  SetupPunishBookPayView,
} satisfies AwayScreensOf<typeof TraffPlace>;
