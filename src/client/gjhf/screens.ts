/*
 * Offers the playback screen to `GjhfPlace` under its class name.
 */
import type { GjhfPlace, ScreensOf } from '../places';
import { SetupGjhfServiceView } from './SetupGjhfServiceView';

export const screens = { SetupGjhfServiceView } satisfies ScreensOf<typeof GjhfPlace>;
