import { list, nullableInt, record, text } from '../rpc/record';
import { Article } from './Article';

/** A news card with its articles; the server spells it so. */
export class NewsCardWidthArticle extends record('com.kavru.mobile.shared.model.NewsCardWidthArticle/2073426093', {
  articles: list(() => Article),
  id: nullableInt,
  /** A code of `NewsType`. */
  newsType: nullableInt,
  spestring: text,
  /** yyyy-MM-dd HH:mm:ss */
  time: text,
}) {}
