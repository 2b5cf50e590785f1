import type { NewsCardWidthArticle } from '../../../shared/model/NewsCardWidthArticle';
import type { UPushMessage } from '../../../shared/model/UPushMessage';
import { LocalNewsInfo, newsStore } from '../../../store/LocalNewsInfo';
import { LocalPushMsgInfoStore, pushMsgStore } from '../../../store/LocalPushMsgInfoStore';
import type { Store } from '../../../store/store';
import { MessagesEvent } from '../events';
import { clientFactory } from '../MyFactoryImpl';
import { MySession } from '../MySession';

/*
 * The news and the push messages of a service in the current city. Without a city or a service there are none,
 * and only a logged-in user's are kept.
 */

export const loadLocalNewsInfo = (serviceCode: string) => load(newsStore, serviceCode);
export const saveLocalNewsInfo = (serviceCode: string, news: LocalNewsInfo) => save(newsStore, serviceCode, news);

export const loadPushMsgStore = (serviceCode: string) => load(pushMsgStore, serviceCode);
export const savePushMsgStore = (serviceCode: string, messages: LocalPushMsgInfoStore) =>
  save(pushMsgStore, serviceCode, messages);

/** Keeps what the server has named, each card once. */
export function addNewsCards(serviceCode: string, cards: readonly NewsCardWidthArticle[] | null): void {
  const news = loadLocalNewsInfo(serviceCode) ?? new LocalNewsInfo();
  if (news.add(cards ?? [])) saveLocalNewsInfo(serviceCode, news);
}

/** Keeps what the server has pushed, each message once. False on a full phone, which has it for this run only. */
export function addPushMessages(serviceCode: string, messages: readonly UPushMessage[] | null): boolean {
  if (!messages?.length) return true;
  const store = loadPushMsgStore(serviceCode) ?? new LocalPushMsgInfoStore();
  store.merge(messages);
  return savePushMsgStore(serviceCode, store);
}

type StoreOf<T> = (city: string, serviceCode: string, userId: number | null) => Store<T>;

function load<T>(storeOf: StoreOf<T>, serviceCode: string): T | null {
  const city = MySession.getCurrentCity();
  return city && serviceCode.trim() ? storeOf(city, serviceCode, MySession.getUserId(true)).loadLong() : null;
}

function save<T extends { lastModified: Date | null }>(storeOf: StoreOf<T>, serviceCode: string, record: T): boolean {
  const city = MySession.getCurrentCity();
  if (!city || !serviceCode.trim() || !MySession.loginUser) return false;
  record.lastModified = new Date();
  const isSaved = storeOf(city, serviceCode, MySession.loginUser.userId).saveLong(record);
  clientFactory.eventBus.fire(new MessagesEvent(serviceCode));
  return isSaved;
}
