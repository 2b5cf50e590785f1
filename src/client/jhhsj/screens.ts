/*
 * Lists the one view class, checked by type against `JhhsjlPlace`.
 */
import type { JhhsjlPlace, ScreensOf } from '../places';
import { SetupJhhsjActiveResultView } from './SetupJhhsjActiveResultView';

export const screens = { SetupJhhsjActiveResultView } satisfies ScreensOf<typeof JhhsjlPlace>;
