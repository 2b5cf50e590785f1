/*
 * Collects the pre-order screens under the names with which `PreOrderPlace` is opened; `satisfies`
 * lets the compiler check them against `ScreensOf` without widening their types.
 */
import type { PreOrderPlace, ScreensOf } from '../places';
import { SetupPreOrderConfirmView } from './SetupPreOrderConfirmView';
import { SetupPreOrderPaySuccessdView } from './SetupPreOrderPaySuccessdView';
import { SetupPreOrderPayView } from './SetupPreOrderPayView';
import { SetupPreOrderQueryView } from './SetupPreOrderQueryView';

export const screens = {
  SetupPreOrderQueryView,
  SetupPreOrderPayView,
  SetupPreOrderPaySuccessdView,
  SetupPreOrderConfirmView,
} satisfies ScreensOf<typeof PreOrderPlace>;
