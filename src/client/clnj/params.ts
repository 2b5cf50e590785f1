import { param } from '../core/params';

/** The city that was chosen for the inspection's sites and notes. */
export const clnjCityParam = param<string>('clnjCity', 'SetupClnjServiceView');
/** The city is being chosen for the renewal of a licence, not for the inspection. */
export const forLicenceParam = param<'jszhz'>('jszhz', 'SetupClnjCityView');
