import { date, nullableInt, record, text } from '../rpc/record';

/** An article of a news card. */
export class Article extends record('com.kavru.mobile.shared.model.Article/890825448', {
  /** The card's id. */
  cardid: nullableInt,
  content: text,
  digest: text,
  lastModified: date,
  pictureurl: text,
  title: text,
}) {}
