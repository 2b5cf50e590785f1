import { param } from '../core/params';
import { VersionPlace } from '../places';

/** The guide was opened by a screen of the app, to which the user returns. */
export const openedFromAppParam = param<true>(VersionPlace.key, 'SetupVersionView');
/** The guide opens at a start, not from the settings. */
export const changeSizeParam = param<boolean>('changeSize', 'SetupVersionView', { outlivesUser: true });
