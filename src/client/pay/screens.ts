/*
 * Gives the pay feature's screens by the names of their views, one class for each view of
 * `PayPlace`.
 */
import type { PayPlace, ScreensOf } from '../places';
import { SetupPayConfirmView } from './SetupPayConfirmView';
import { SetupPaySucceedView } from './SetupPaySucceedView';
import { SetupPayTestView } from './SetupPayTestView';
import { SetupTraffPayConfirmView } from './SetupTraffPayConfirmView';
import { SetupTraffPaySucceedView } from './SetupTraffPaySucceedView';

/**
 * `satisfies` makes a missing or surplus view a compile error.
 */
export const screens = {
  SetupPayTestView,
  SetupPayConfirmView,
  SetupPaySucceedView,
  SetupTraffPayConfirmView,
  SetupTraffPaySucceedView,
} satisfies ScreensOf<typeof PayPlace>;
