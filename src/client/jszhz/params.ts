import { param } from '../core/params';

/** The city that was chosen for the renewal's offices and procedure. */
export const jszhzCityParam = param<string>('jszhzCity', 'SetupJszhzServiceView');
