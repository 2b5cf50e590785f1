/*
 * Reports a tap to the statistics under the history analysis's fixed category.
 */
import { AnalyticsUtil } from '../core/AnalyticsUtil';

export const countTap = (label: string) => AnalyticsUtil.trackEventChecked('历史违法分析', 'onclick', label);
