/*
 * Collects the setting views under their class names, and has the compiler check them against
 * SettingPlace.
 */
import type { ScreensOf, SettingPlace } from '../places';
import { SetupAboutView } from './SetupAboutView';
import { SetupAdviseView } from './SetupAdviseView';
import { SetupSettingHomeView } from './SetupSettingHomeView';

export const screens = { SetupSettingHomeView, SetupAdviseView, SetupAboutView } satisfies ScreensOf<
  typeof SettingPlace
>;
