import { param } from '../core/params';
import type { NewsList } from './NewsList';

/** The traffic news as they were when an article was opened; without it the list begins anew. */
export const newsListParam = param<NewsList>('newsCardList', 'SetupNewsDetailView');
