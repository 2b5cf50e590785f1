import type { ScreensOf, TraffPlace } from '../places';
import { SetupClwzServiceView } from './SetupClwzServiceView';
import { SetupTraffSelectCardView } from './SetupTraffSelectCardView';

export const screens = { SetupClwzServiceView, SetupTraffSelectCardView } satisfies ScreensOf<typeof TraffPlace>;
