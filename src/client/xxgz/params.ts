import { param } from '../core/params';

/** The list of road works as it was left. */
export const limitListParam = param<unknown>('1', 'SetupLimitView');
