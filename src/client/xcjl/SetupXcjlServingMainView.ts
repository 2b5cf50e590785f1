import type { SimplePlace } from '../../sdk/SimplePlace';
import { ServiceInfo } from '../../shared/_enum/ServiceInfo';
import type { NewsCardWidthArticle } from '../../shared/model/NewsCardWidthArticle';
import { LocalNewsInfo } from '../../store/LocalNewsInfo';
import { loadUserAdviseInfo } from '../../store/LocalUserAdviseInfo';
import { ask, ignore } from '../core/calls';
import { type ChatItem, chatItems, talkItems } from '../core/chat/chatItems';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { MyShellEventManager } from '../core/MyShellEventManager';
import { loadLocalNewsInfo, saveLocalNewsInfo } from '../core/session/messages';
import { DateTimeUtil } from '../core/util/DateTimeUtil';
import { CameraPlace, XcjlPlace } from '../places';
import { ServingView } from '../traff/common/ServingView';
import { hubChatParam } from './params';

const pageSize = 10;
/** The `status` of an advice that will get no further reply. */
const answered = 2;
const { code } = ServiceInfo.行车记录;

/** The hub of the mirror's records: the service's news and the talk with the police, above three tabs. */
export class SetupXcjlServingMainView extends ServingView {
  protected override readonly service = ServiceInfo.行车记录;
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
    const news = { ...loadNews(), pushMessages: [], advices: [], replies: [] };
    return chatItems(news, this.getTitle()).map((item) => ({ ...item, group: 'news' }));
  }

  protected override async openChat(): Promise<void> {
    const hasNewReplies = this.messages.collectSessionMessages(ignore);
    const kept = MyShellEventManager.isOnline && this.param(hubChatParam);
    if (kept) {
      this.chat = Object.assign(kept, { pulls: this });
      return;
    }
    this.putParam(hubChatParam, this.chat);
    if (this.checkOnline() && hasNewReplies) {
      const advices = loadUserAdviseInfo(code, MySession.getUserId())?.sendAdviseComments ?? [];
      await this.loadReplies(advices.filter(({ status }) => status !== answered));
    }
    this.renderMessages();
  }

  override async showOlderMessages(): Promise<void> {
    if (!this.mayLoadHistory) return;
    if (this.chat.olderCount >= pageSize || (this.checkOnline() && (await this.loadOlderCards())))
      this.chat.showOlder();
  }

  /** New cards come through the service's chat alone. */
  override async refreshFromServer(): Promise<void> {
    this.checkOnline();
  }

  /** False after a failure. */
  private async loadOlderCards(): Promise<boolean> {
    const { newsCards } = loadNews();
    const oldest = newsCards[0]?.time;
    this.wantedCards += pageSize;
    if (newsCards.length >= this.wantedCards || !DateTimeUtil.tryParseDateTime(oldest)) return true;
    if (DateTimeUtil.isOlderThanHalfYear(oldest)) return true;
    const older = MyRPC.allnews().getServiceNewsCards(oldest!, true, MySession.getCurrentRegionCode(), code);
    const found = await ask(older, { keep: keepCards });
    this.mayLoadHistory = found !== undefined;
    if (found?.value?.length)
      this.chat.build([...this.cardItems(), ...talkItems(this.talk.shown())], this.chat.shownCount);
    return this.mayLoadHistory;
  }
}

const loadNews = () => loadLocalNewsInfo(code) ?? new LocalNewsInfo();

function keepCards(cards: NewsCardWidthArticle[] | null): void {
  const news = loadNews();
  if (news.add(cards ?? [])) saveLocalNewsInfo(code, news);
}
