/*
 * Collects the view classes of RoadVideoPlace under the names by which places ask for them, as in
 * new RoadVideoPlace('SetupRoadVideoHomeView').
 */
import type { RoadVideoPlace, ScreensOf } from '../places';
import { SetupMyRoadVideoView } from './SetupMyRoadVideoView';
import { SetupRoadPicInfoView } from './SetupRoadPicInfoView';
import { SetupRoadVideoHomeView } from './SetupRoadVideoHomeView';
import { SetupRoadVideoView } from './SetupRoadVideoView';
import { SetupSaveRoadInfoView } from './SetupSaveRoadInfoView';
import { SetupShareRoadView } from './SetupShareRoadView';

/**
 * The keys are the class names themselves, so renaming a class also changes its key.
 */
export const screens = {
  SetupRoadVideoHomeView,
  SetupRoadPicInfoView,
  SetupSaveRoadInfoView,
  SetupMyRoadVideoView,
  SetupRoadVideoView,
  SetupShareRoadView,
} satisfies ScreensOf<typeof RoadVideoPlace>;
