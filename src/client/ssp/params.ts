import { param } from '../core/params';

/** Which photo of the report is looked at, from 0. */
export const reviewedSlotParam = param<number>('num', 'SetupPicturesView');
