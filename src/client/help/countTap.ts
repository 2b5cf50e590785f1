/*
 * Reports a tap in the 知道 section, its label prefixed 知道-.
 */
import { AnalyticsUtil } from '../core/AnalyticsUtil';

export const countTap = (label: string) => AnalyticsUtil.trackEventChecked('知道', '点击', `知道-${label}`);
