import type { UPushMessage } from '../../shared/model/UPushMessage';
import { param } from '../core/params';
import { HomePlace } from '../places';
import type { NewsList } from './NewsList';

/** The traffic news as they were when an article was opened; without it the list begins anew. */
export const newsListParam = param<NewsList>('newsCardList', 'SetupNewsDetailView');
/** The reminders of one group. */
export const remindDetailParam = param<readonly UPushMessage[]>(HomePlace.key, 'SetupRemindDetailView');
/** How far the services were scrolled when home was left. */
export const homeScrollParam = param<number>(HomePlace.key, 'SetupHomeView');
