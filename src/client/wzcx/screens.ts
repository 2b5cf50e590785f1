import type { ScreensOf, WzcxPlace } from '../places';
import { SetupWzcxDetailView } from './SetupWzcxDetailView';
import { SetupWzcxServiceView } from './SetupWzcxServiceView';

export const screens = { SetupWzcxServiceView, SetupWzcxDetailView } satisfies ScreensOf<typeof WzcxPlace>;
