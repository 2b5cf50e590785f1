/*
 * Collects the news of a service in a record that grows with each answer. Cards and their articles
 * arrive nested and are kept in two separate lists; a card's id decides whether both are taken
 * over. The store keeps a record for each app name, city, service and user.
 */
import { MobileConstants_ } from '../settings';
import { Article } from '../shared/model/Article';
import { NewsCard } from '../shared/model/NewsCard';
import type { NewsCardWidthArticle } from '../shared/model/NewsCardWidthArticle';
import { DateUtil } from '../shared/util/DateUtil';
import { codec, date, int, list, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

const article = codec(Article, {
  cardid: int,
  content: string,
  digest: string,
  pictureurl: string,
  title: string,
  lastModified: date,
});

const newsCard = codec(NewsCard, {
  id: int,
  newsType: int,
  spestring: string,
  time: string,
  lastModified: date,
});

/** The news of one service: its cards, oldest first, and the articles of all of them. */
export class LocalNewsInfo extends JSONSerializableBean({
  lastModified: date,
  articles: list(article),
  newsCards: list(newsCard),
}) {
  /** Takes over the cards that it doesn't have yet, and gives their number. */
  add(cards: readonly NewsCardWidthArticle[]): number {
    const known = new Set(this.newsCards.map(({ id }) => id));
    // `add` returns the set, which is truthy, so the filter also drops repeats within the same
    // batch: with card 1 known, cards 1, 2, 2 leave a single 2.
    const fresh = cards.filter(({ id }) => !known.has(id) && known.add(id));
    this.articles.push(...fresh.flatMap(({ articles }) => articles ?? []));
    this.newsCards.push(...fresh.map((card) => new NewsCard(card)));
    // Sorts the whole list, as a new card may be older than the stored ones. The articles stay in
    // order of arrival.
    this.newsCards.sort((a, b) => DateUtil.compareTexts(a.time, b.time));
    return fresh.length;
  }
}

export const newsStore = (city: string, serviceCode: string, userId: number | null) =>
  store(LocalNewsInfo, 'LocalNewsInfo').of({
    appSource: MobileConstants_.appName,
    city,
    type: serviceCode,
    userId: String(userId),
  });
