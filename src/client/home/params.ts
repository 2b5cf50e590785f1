import type { Article } from '../../shared/model/Article';
import type { UPushMessage } from '../../shared/model/UPushMessage';
import { keptListsKey, param } from '../core/params';
import { HomePlace } from '../places';
import type { NewsList } from './NewsList';

/** The traffic news as they were when an article was opened; without it the list begins anew. */
export const newsListParam = param<NewsList>(keptListsKey, 'SetupNewsDetailView');
/** The reminders of one group. */
export const remindDetailParam = param<readonly UPushMessage[]>(HomePlace.key, 'SetupRemindDetailView');
/** How far the services were scrolled when home was left. */
export const homeScrollParam = param<number>(HomePlace.key, 'SetupHomeView');
/** A plate prefix that is chosen, filled in or pasted, and the place of the form that it is for: no other form may take it. */
export const carBelongParam = param<{ readonly prefix: string; readonly form: string }>(
  'carBelong',
  'SetupProvinceDetailView',
);
/** The plate prefix that the user chose last, whichever form it was for: an empty box begins with it. */
export const lastPrefixParam = param<string>('carBelong', 'ProvincePanel');
/** Whether the plate-prefix screen lists what may be registered, not what may be queried. */
export const provinceDetailParam = param<boolean>('ProvinceDetail', 'SetupProvinceDetailView');
/** The article that is read. `mark` is the card's own: "mvryg" offers the booking of a mirror. */
export const newsDetailParam = param<{ article: Article; isServiceNews: boolean; mark: string | null }>(
  'newsDetail',
  'SetupNewsDetailView',
);
/** The booking that began at an article has ended. */
export const fromPaySuccessParam = param<boolean>('frompaysuccess', 'SetupNewsDetailView');
