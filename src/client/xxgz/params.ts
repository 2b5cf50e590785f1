import { param } from '../core/params';
import { XxgzPlace } from '../places';
import type { RoadWorkList } from './RoadWorkList';
import type { RoadWork } from './roadWorks';

/** The lists of road works as they were when a notice was opened: that beside the crossings, and that by district. */
export const limitListParam = param<RoadWorkList>('1', 'SetupLimitView');
export const byAreaListParam = param<RoadWorkList>('hc', 'SetupQueryLimitByAreaView');
/** The notice that is read. */
export const roadWorkParam = param<RoadWork>(XxgzPlace.key, 'SetupLimitView');
/** Where the district that was chosen last stands in the list. */
export const districtParam = param<number>(XxgzPlace.key, 'SetupLimit2View');
