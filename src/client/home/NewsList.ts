import '../core/chat/chat.css';
import { html } from 'lit-html';
import { repeat } from 'lit-html/directives/repeat.js';
import { AppEnum } from '../../shared/_enum/AppEnum';
import { ServiceInfo } from '../../shared/_enum/ServiceInfo';
import { NewsCard } from '../../shared/model/NewsCard';
import { LocalNewsInfo } from '../../store/LocalNewsInfo';
import { bubbleTime } from '../core/chat/chatTime';
import { newsCardWidget } from '../core/chat/newsCardWidget';
import { handleFailure } from '../core/MyAsyncCallback';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { loadLocalNewsInfo } from '../core/session/messages';
import { PullList } from '../core/ui/list/PullList';
import { DateTimeUtil } from '../core/util/DateTimeUtil';

const pageSize = 10;
const pullDelay = 1500;

/**
 * The traffic news, the newest at the end. It begins with what the phone keeps; earlier news come from
 * the server and stay only as long as the list does, which outlives its screen while an article is read.
 */
export class NewsList {
  readonly element: HTMLElement;
  private readonly news = loadLocalNewsInfo(ServiceInfo.交管新闻.code) ?? new LocalNewsInfo();
  private count = pageSize;
  private readonly list = new PullList({ older: () => this.showOlder(), reach: 65, empty: '暂未有相关信息' });

  constructor() {
    this.element = this.draw();
    this.fillPage();
  }

  private async showOlder(): Promise<boolean | undefined> {
    await new Promise((resolve) => setTimeout(resolve, pullDelay));
    this.count += pageSize;
    return this.fillPage();
  }

  /** Asks for earlier news when the page has room for them. */
  private async fillPage(): Promise<boolean | undefined> {
    const { news, count } = this;
    const [oldest] = news.newsCards;
    if (oldest && news.newsCards.length < count) {
      const region = AppEnum.fromCityName(MySession.getCurrentCity() ?? '')?.regionCode ?? '';
      const cards = await MyRPC.allnews()
        .getNewsCards(oldest.time, region.slice(0, 2), region.slice(2, 4))
        .catch(handleFailure);
      if (cards === undefined) return undefined;
      for (const card of cards ?? []) {
        // What can be booked through a card is offered with the latest news only.
        news.newsCards.push(Object.assign(new NewsCard(card), { spestring: null }));
        news.articles.push(...(card.articles ?? []));
      }
      news.newsCards.sort((a, b) => (a.time ?? '').localeCompare(b.time ?? ''));
    }
    this.draw();
    return true;
  }

  private draw(): HTMLElement {
    const { newsCards, articles } = this.news;
    const cards = repeat(
      newsCards.slice(-this.count),
      (card) => card,
      (card) => newsCardWidget(card, articles, bubbleTime(DateTimeUtil.parseDateTime(card.time))),
    );
    return this.list.show(newsCards.length ? [html`<div class="chat_rows">${cards}</div>`] : []);
  }
}
