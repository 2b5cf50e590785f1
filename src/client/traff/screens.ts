/*
 * Gathers the screen classes of this area into one record, keyed by the class names. The keys are
 * also the strings that a `TraffPlace` is made with, as in `new TraffPlace('SetupVehListView')`
 * for the class `SetupVehListView`. The imports of the screens are real ones, so loading this
 * module loads each of their modules, while `TraffPlace` is needed for its type alone and brings
 * nothing in from here.
 */
import type { ScreensOf, TraffPlace } from '../places';
import { SetupAddVehView } from './SetupAddVehView';
import { SetupClwzServiceView } from './SetupClwzServiceView';
import { SetupClwzServingMainView } from './SetupClwzServingMainView';
import { SetupExaminedAddrMap } from './SetupExaminedAddrMap';
import { SetupExaminedAddrView } from './SetupExaminedAddrView';
import { SetupInputDriverlicenseView } from './SetupInputDriverlicenseView';
import { SetupInputJszView } from './SetupInputJszView';
import { SetupJdcView } from './SetupJdcView';
import { SetupJszServiceView } from './SetupJszServiceView';
import { SetupJszServingMainView } from './SetupJszServingMainView';
import { SetupJszView } from './SetupJszView';
import { SetupLawStateView } from './SetupLawStateView';
import { SetupOtherJszView } from './SetupOtherJszView';
import { SetupPunishBookView } from './SetupPunishBookView';
import { SetupQueryDriverlicenseView } from './SetupQueryDriverlicenseView';
import { SetupQueryJszInfoView } from './SetupQueryJszInfoView';
import { SetupQuerySurveilView } from './SetupQuerySurveilView';
import { SetupQueryWfdmView } from './SetupQueryWfdmView';
import { SetupRateStandardView } from './SetupRateStandardView';
import { SetupServiceGuideView } from './SetupServiceGuideView';
import { SetupSurveilDetailView } from './SetupSurveilDetailView';
import { SetupSurveilListView } from './SetupSurveilListView';
import { SetupSurveilPhotoView } from './SetupSurveilPhotoView';
import { SetupTraffSelectCardView } from './SetupTraffSelectCardView';
import { SetupVehListView } from './SetupVehListView';
import { SetupViolationListView } from './SetupViolationListView';
import { SetupWfdzView } from './SetupWfdzView';

/**
 * The shorthand ties each key to the name of its class: renaming a class here renames its key too,
 * and places that still ask for the old string no longer match. `satisfies` lets the compiler hold
 * the record against the place without widening it, so the exact classes stay visible to whoever
 * imports it.
 */
export const screens = {
  SetupClwzServingMainView,
  SetupClwzServiceView,
  SetupJszServingMainView,
  SetupJszServiceView,
  SetupJszView,
  SetupJdcView,
  SetupVehListView,
  SetupAddVehView,
  SetupQuerySurveilView,
  SetupLawStateView,
  SetupSurveilListView,
  SetupViolationListView,
  SetupSurveilDetailView,
  SetupInputDriverlicenseView,
  SetupQueryDriverlicenseView,
  SetupExaminedAddrView,
  SetupRateStandardView,
  SetupInputJszView,
  SetupExaminedAddrMap,
  SetupOtherJszView,
  SetupServiceGuideView,
  SetupQueryJszInfoView,
  SetupSurveilPhotoView,
  SetupWfdzView,
  SetupPunishBookView,
  SetupTraffSelectCardView,
  SetupQueryWfdmView,
} satisfies ScreensOf<typeof TraffPlace>;
