/*
 * Lists the one view class, checked by type against `JtzxPlace`.
 */
import type { JtzxPlace, ScreensOf } from '../places';
import { SetupJtzxServiceView } from './SetupJtzxServiceView';

export const screens = { SetupJtzxServiceView } satisfies ScreensOf<typeof JtzxPlace>;
