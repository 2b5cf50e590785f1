/*
 * Gathers the screens of the toll service in one object, keyed by name, for the place that opens
 * them. `satisfies` has the compiler check the object against `EtcPlace` without widening the type
 * of its entries.
 */
import type { EtcPlace, ScreensOf } from '../places';
import { SetupETCSelectCardView } from './SetupETCSelectCardView';
import { SetupEtcAddVehView } from './SetupEtcAddVehView';
import { SetupEtcPayInfoView } from './SetupEtcPayInfoView';
import { SetupEtcPaySuccessdView } from './SetupEtcPaySuccessdView';
import { SetupEtcPayView } from './SetupEtcPayView';
import { SetupEtcServiceView } from './SetupEtcServiceView';
import { SetupEtcStanderView } from './SetupEtcStanderView';
import { SetupEtcVecListView } from './SetupEtcVecListView';
import { SetupEtcYywdView } from './SetupEtcYywdView';
import { SetupQueryContributeView } from './SetupQueryContributeView';

/**
 * The shorthand makes each class name a key, so renaming a class renames its screen too.
 */
export const screens = {
  SetupEtcServiceView,
  SetupEtcVecListView,
  SetupQueryContributeView,
  SetupEtcStanderView,
  SetupEtcPayView,
  SetupETCSelectCardView,
  SetupEtcPayInfoView,
  SetupEtcAddVehView,
  SetupEtcPaySuccessdView,
  SetupEtcYywdView,
} satisfies ScreensOf<typeof EtcPlace>;
