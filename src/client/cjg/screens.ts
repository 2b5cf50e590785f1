/*
 * Maps the one screen name of this area to its class.
 */
import type { CjgPlace, ScreensOf } from '../places';
import { SetupCjpServiceView } from './SetupCjpServiceView';

export const screens = { SetupCjpServiceView } satisfies ScreensOf<typeof CjgPlace>;
