import { type LocalNewsInfo, newsStore } from '../../../store/LocalNewsInfo';
import { type LocalPushMsgInfoStore, pushMsgStore } from '../../../store/LocalPushMsgInfoStore';
import type { Store } from '../../../store/store';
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

type StoreOf<T> = (city: string, serviceCode: string, userId: number | null) => Store<T>;

function load<T>(storeOf: StoreOf<T>, serviceCode: string): T | null {
  const city = MySession.getCurrentCity();
  return city && serviceCode.trim() ? storeOf(city, serviceCode, MySession.getUserId(true)).loadLong() : null;
}

function save<T extends { lastModified: Date | null }>(storeOf: StoreOf<T>, serviceCode: string, record: T): void {
  const city = MySession.getCurrentCity();
  if (!city || !serviceCode.trim() || !MySession.loginUser) return;
  record.lastModified = new Date();
  storeOf(city, serviceCode, MySession.loginUser.userId).save(record);
}
