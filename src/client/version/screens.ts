import type { ScreensOf, VersionPlace } from '../places';
import { SetupVersionView } from './SetupVersionView';

export const screens = { SetupVersionView } satisfies ScreensOf<typeof VersionPlace>;
