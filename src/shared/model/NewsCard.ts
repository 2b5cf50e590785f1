import type { NewsCardWidthArticle } from './NewsCardWidthArticle';

/** A news card as the phone keeps it: the articles of all cards are kept apart. */
export class NewsCard {
  id: number | null = null;
  lastModified: Date | null = null;
  newsType: number | null = null;
  spestring: string | null = null;
  time: string | null = null;

  constructor(card?: NewsCardWidthArticle) {
    if (!card) return;
    this.id = card.id;
    this.newsType = card.newsType;
    this.spestring = card.spestring;
    this.time = card.time;
  }
}
