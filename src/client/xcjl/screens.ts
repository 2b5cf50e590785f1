/*
 * Gathers the screen classes of this part of the app in one table, keyed by class name. The import
 * of the places is for types only and leaves nothing at run time.
 */
import type { ScreensOf, XcjlPlace } from '../places';
import { SetupBaspMainView } from './SetupBaspMainView';
import { SetupBaspNewMainView } from './SetupBaspNewMainView';
import { SetupMvrSspListDetailView } from './SetupMvrSspListDetailView';
import { SetupMvrSspListView } from './SetupMvrSspListView';
import { SetupMvrSspPictureView } from './SetupMvrSspPictureView';
import { SetupMvrSspView } from './SetupMvrSspView';
import { SetupMvrStartUpLocationView } from './SetupMvrStartUpLocationView';
import { SetupSczpMainView } from './SetupSczpMainView';
import { SetupSczpResult } from './SetupSczpResult';
import { SetupSczpShowCase } from './SetupSczpShowCase';
import { SetupShareVideoView } from './SetupShareVideoView';
import { SetupXcjlPicView } from './SetupXcjlPicView';
import { SetupXcjlServiceView } from './SetupXcjlServiceView';
import { SetupXcjlServingMainView } from './SetupXcjlServingMainView';

/**
 * The shorthand makes each class name its key, so renaming a class changes the name that a place
 * like XcjlPlace('SetupMvrSspPictureView') uses. With satisfies the table is checked, yet every
 * entry keeps its own type.
 */
export const screens = {
  SetupBaspMainView,
  SetupBaspNewMainView,
  SetupMvrSspListDetailView,
  SetupMvrSspListView,
  SetupMvrSspPictureView,
  SetupMvrSspView,
  SetupMvrStartUpLocationView,
  SetupSczpMainView,
  SetupSczpResult,
  SetupSczpShowCase,
  SetupShareVideoView,
  SetupXcjlPicView,
  SetupXcjlServiceView,
  SetupXcjlServingMainView,
} satisfies ScreensOf<typeof XcjlPlace>;
