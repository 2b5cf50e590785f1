/*
 * The picture for a violation's place on the map.
 */
import type { Icon } from '../../platform/map';

export const violationMarker: Icon = { image: 'images/marker/wf.png', width: 33, height: 35 };
