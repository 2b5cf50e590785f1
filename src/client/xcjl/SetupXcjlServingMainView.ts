/*
 * Joins the locally stored news cards of one service with a chat, above three tabs. A chat kept as
 * a parameter is taken over on a later visit while there is a network; otherwise the view's own
 * chat is stored there. Scrolling back uses up local cards first and then asks the server for ones
 * older than the oldest, which are filed locally before they are shown.
 */
import type { SimplePlace } from '../../sdk/SimplePlace';
import { ServiceInfo } from '../../shared/_enum/ServiceInfo';
import { LocalNewsInfo } from '../../store/LocalNewsInfo';
import { ask, ignore } from '../core/calls';
import { type ChatItem, chatItems } from '../core/chat/chatItems';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { MyShellEventManager } from '../core/MyShellEventManager';
import { addNewsCards, loadLocalNewsInfo } from '../core/session/messages';
import { DateTimeUtil } from '../core/util/DateTimeUtil';
import { CameraPlace, XcjlPlace } from '../places';
import { ServingView } from '../traff/common/ServingView';
import { hubChatParam } from './params';

const pageSize = 10;
const { code } = ServiceInfo.行车记录;

/** The hub of the mirror's records: the service's news and the talk with the police, above three tabs. */
export class SetupXcjlServingMainView extends ServingView {
  protected override readonly service = ServiceInfo.行车记录;
  /**
   * The number of local cards that the next step back should find; it grows by a page each time,
   * from 10 to 20 to 30.
   */
  private wantedCards = pageSize;
  /** After a failure the older cards wait for the next visit. */
  private mayLoadHistory = true;

  protected override turnGuestAway(): void {
    this.showSessionTimeout();
  }

  protected override tabs() {
    const tab = (label: string, place: SimplePlace) => ({ label, onTap: () => this.goTo(place) });
    return [
      tab('上传证据', new XcjlPlace('SetupSczpMainView')),
      tab('报案视频', new XcjlPlace('SetupBaspMainView')),
      tab('随手拍', new CameraPlace('SetupPwtView')),
    ];
  }

  protected override cardItems(): ChatItem[] {
    // The other kinds of message are emptied, so the items are built from the rest of the stored
    // news.
    const news = { ...loadNews(), pushMessages: [], advices: [], onTheirWay: [], replies: [] };
    return chatItems(news, this.getTitle(), 'news');
  }

  protected override async openChat(): Promise<void> {
    // Runs before the choice below, so session messages are collected even when a kept chat is
    // reused.
    const hasNewReplies = this.messages.collectSessionMessages(ignore);
    const kept = MyShellEventManager.isOnline && this.param(hubChatParam);
    // The kept chat still points to the view that made it, so its source is moved to this one.
    if (kept) this.chat = Object.assign(kept, { source: this });
    else this.putParam(hubChatParam, this.chat);
    this.showChat(this.buildBar());
    if (!kept && this.checkOnline() && hasNewReplies) await this.fetchTalk();
    this.greet();
  }

  override async showOlderMessages(): Promise<void> {
    if (!this.mayLoadHistory) return;
    const { shownCount, olderCount } = this.chat;
    // With 10 or more older items waiting no request is needed. With fewer, being offline or a
    // failed load ends the step here.
    if (olderCount < pageSize && !(this.checkOnline() && (await this.loadOlderCards()))) return;
    this.chat.showOlder(shownCount);
    this.chat.scrollToTop();
  }

  /** New cards come through the service's chat alone. */
  override async refreshFromServer(): Promise<void> {
    if (this.checkOnline()) await this.fetchTalk();
  }

  /** False after a failure. */
  private async loadOlderCards(): Promise<boolean> {
    const { newsCards } = loadNews();
    // Relies on the cards being stored oldest first.
    const oldest = newsCards[0]?.time;
    this.wantedCards += pageSize;
    // On the first call 20 cards are wanted: 25 local ones need no request, 12 do. A time that
    // can't be parsed gives no point to ask from, which doesn't count as a failure.
    if (newsCards.length >= this.wantedCards || !DateTimeUtil.tryParseDateTime(oldest)) return true;
    if (DateTimeUtil.isOlderThanHalfYear(oldest)) return true;
    const older = MyRPC.allnews().getServiceNewsCards(oldest!, true, MySession.getCurrentRegionCode(), code);
    // An undefined result is the failure that stops further loading in this view; any other answer
    // leaves it open.
    this.mayLoadHistory = (await ask(older, { keep: (cards) => addNewsCards(code, cards) })) !== undefined;
    return this.mayLoadHistory;
  }
}

const loadNews = () => loadLocalNewsInfo(code) ?? new LocalNewsInfo();
