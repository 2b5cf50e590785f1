import '../core/chat/chat.css';
import { AppEnum } from '../../shared/_enum/AppEnum';
import { ServiceInfo } from '../../shared/_enum/ServiceInfo';
import type { NewsCardWidthArticle } from '../../shared/model/NewsCardWidthArticle';
import { LocalNewsInfo } from '../../store/LocalNewsInfo';
import { ask } from '../core/calls';
import { bubbleTime } from '../core/chat/chatTime';
import { newsCardWidget } from '../core/chat/newsCardWidget';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { MyShellEventManager } from '../core/MyShellEventManager';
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
  private readonly list = new PullList({
    older: () => this.showOlder(),
    reach: 65,
    empty: '暂未有相关信息',
    rowsClass: 'chat_rows',
  });

  constructor() {
    this.element = this.draw();
    // Whoever is offline has been told so, and can read what is there.
    if (MyShellEventManager.isOnline) this.fillPage();
  }

  get isEmpty(): boolean {
    return !this.news.newsCards.length;
  }

  private async showOlder(): Promise<boolean | undefined> {
    await new Promise((resolve) => setTimeout(resolve, pullDelay));
    if (!this.element.isConnected) return undefined;
    this.count += pageSize;
    return this.fillPage();
  }

  /** Asks for earlier news when the page has room for them. */
  private async fillPage(): Promise<boolean | undefined> {
    const { newsCards } = this.news;
    const oldest = newsCards.find(({ time }) => time);
    if (!oldest || newsCards.length >= this.count) {
      this.draw();
      return true;
    }
    const region = AppEnum.fromCityName(MySession.getCurrentCity() ?? '')?.regionCode ?? '';
    const found = await ask(MyRPC.allnews().getNewsCards(oldest.time, region.slice(0, 2), region.slice(2, 4)), {
      keep: (cards) => this.addEarlier(cards ?? []),
    });
    return found && true;
  }

  private addEarlier(cards: readonly NewsCardWidthArticle[]): void {
    // What can be booked through a card is offered with the latest news only.
    for (const card of cards) card.spestring = null;
    this.news.add(cards);
    this.draw();
  }

  private draw(): HTMLElement {
    const { newsCards, articles } = this.news;
    return this.list.show(newsCards.slice(-this.count), (card) =>
      newsCardWidget(card, articles, bubbleTime(DateTimeUtil.tryParseDateTime(card.time))),
    );
  }
}
