import { AnalyticsUtil } from '../core/AnalyticsUtil';

/** With so many roads saved the user can only look. */
export const mostSavedRoads = 5;

export const countTap = (label: string) => AnalyticsUtil.trackEventChecked('交通路况', 'onclick', label);
