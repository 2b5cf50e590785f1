/*
 * Gathers the location screens into one object, keyed by the names under which they are imported.
 * Navigation picks a screen by such a key, as the accident button does with
 * 'SetupAccidentDealView', so the key and the name given to a LocationPlace have to agree.
 */
import type { LocationPlace, ScreensOf } from '../places';
import { SetupAccidentDealView } from './accident/SetupAccidentDealView';
import { SetupAccidentMessageView } from './accident/SetupAccidentMessageView';
import { SetupAccidentReportView } from './accident/SetupAccidentReportView';
import { SetupPicDetailView } from './accident/SetupPicDetailView';
import { SetupPicEvidenceView } from './accident/SetupPicEvidenceView';
import { SetupRoadRescueView } from './accident/SetupRoadRescueView';
import { SetupSampleView } from './accident/SetupSampleView';
import { SetupSelectInsuranceView } from './accident/SetupSelectInsuranceView';
import { SetupSelectResponseBilityView } from './accident/SetupSelectResponseBilityView';
import { SetupUploadResultView } from './accident/SetupUploadResultView';
import { SetupJlxcExplainView } from './drives/SetupJlxcExplainView';
import { SetupMyRoadLineView } from './drives/SetupMyRoadLineView';
import { SetupRoadLineDetailView } from './drives/SetupRoadLineDetailView';
import { SetupRoadSpeedView } from './SetupRoadSpeedView';
import { SetupStatusTucaoView } from './SetupStatusTucaoView';

/**
 * With satisfies instead of a type annotation, a mismatch with what LocationPlace asks for fails
 * to compile, yet each key keeps the exact type of its class. Renaming an import here renames its
 * key as well.
 */
export const screens = {
  SetupRoadSpeedView,
  SetupJlxcExplainView,
  SetupMyRoadLineView,
  SetupRoadLineDetailView,
  SetupStatusTucaoView,
  SetupRoadRescueView,
  SetupAccidentReportView,
  SetupAccidentDealView,
  SetupAccidentMessageView,
  SetupSelectResponseBilityView,
  SetupPicEvidenceView,
  SetupPicDetailView,
  SetupSelectInsuranceView,
  SetupUploadResultView,
  SetupSampleView,
} satisfies ScreensOf<typeof LocationPlace>;
