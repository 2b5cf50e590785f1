import type { HsjLastPointInfo } from '../../shared/model/wzcx/HsjLastPointInfo';
import { param } from '../core/params';

/** The position that the map shows. */
export const wzcxDetailParam = param<HsjLastPointInfo>('wzcxDetail', 'SetupWzcxDetailView');
