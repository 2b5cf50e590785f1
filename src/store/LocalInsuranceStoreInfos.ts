import { StoreServiceTypeEnum } from '../shared/_enum/StoreServiceEnum';
import { Activityinfo } from '../shared/model/insurance/Activityinfo';
import { InsuranceStoreBean } from '../shared/model/insurance/InsuranceStoreBean';
import { InsurePrice } from '../shared/model/insurance/InsurePrice';
import { boolean, type Codec, codec, date, double, int, leftOut, list, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { type Store, store } from './store';

const quote = codec(InsurePrice, {
  isClientApply: boolean,
  isValid: boolean,
  totalMoney: double,
  carUid: int,
  id: int,
  insureUid: int,
  carNo: string,
  carType: string,
  insureName: string,
  insurePhone: string,
  items: string,
  mark: string,
  type: string,
  createTime: date,
  lastModified: date,
  lastOpenAppTime: date,
  updateTime: date,
});

const promotion = codec(Activityinfo, {
  id: int,
  insureUid: int,
  contents: string,
  endDay: string,
  isValid: string,
  mediaInfo: string,
  name: string,
  orgAddress: string,
  orgName: string,
  startDay: string,
  title: string,
  type: string,
  createTime: date,
  lastModified: date,
  lastOpenAppTime: date,
  updateTime: date,
  content: leftOut,
});

/** The quote or promotion inside stands in an item of its own. */
const storeItem = codec(InsuranceStoreBean, {
  address: string,
  displayName: string,
  id: string,
  orgName: string,
  type: string,
  createTime: date,
  lastModified: date,
  lastOpenAppTime: date,
  activityInfo: leftOut,
  adviseComment: leftOut,
  insurePrice: leftOut,
  uadviseComment: leftOut,
});

/** What the account manager sent to a user, oldest first. */
class LocalInsuranceStoreInfos extends JSONSerializableBean({
  lastModified: date,
  lastOpenAppTime: date,
  list: list(storeItem),
}) {
  /** The server is asked for what is newer than this. */
  newestTime(): Date | null {
    const times = this.list.flatMap((item) => summaryOf(item)?.time ?? []);
    return times.sort((a, b) => b.getTime() - a.getTime())[0] ?? null;
  }
}

/** The time and the text that stand for an item; null when its quote or promotion is missing. */
export function summaryOf({ activityInfo, insurePrice }: InsuranceStoreBean) {
  if (activityInfo) return { time: activityInfo.updateTime, text: activityInfo.title };
  if (insurePrice) return { time: insurePrice.createTime, text: insurePrice.mark };
  return null;
}

const listStore = (userId: number) => store(LocalInsuranceStoreInfos, `${userId}LocalInsuranceStoreInfos`);

/** A damaged quote or promotion goes, and this once the whole list counts as missing. */
export function loadInsuranceStoreInfos(userId: number): LocalInsuranceStoreInfos | null {
  const record = listStore(userId).load();
  try {
    for (const item of record?.list ?? []) {
      if (item.type === StoreServiceTypeEnum.优惠活动.code) item.activityInfo = loadDetail(promotion, item, userId);
      if (item.type === StoreServiceTypeEnum.车险报价.code) item.insurePrice = loadDetail(quote, item, userId);
    }
    return record;
  } catch {
    return null;
  }
}

export function saveInsuranceStoreInfos(record: LocalInsuranceStoreInfos, userId: number): boolean {
  return (
    listStore(userId).save(record) &&
    record.list.every((item) => {
      const { type, activityInfo, insurePrice } = item;
      if (type === StoreServiceTypeEnum.优惠活动.code && activityInfo) {
        return detailStore(promotion, item, userId).save(activityInfo);
      }
      if (type === StoreServiceTypeEnum.车险报价.code && insurePrice) {
        return detailStore(quote, item, userId).save(insurePrice);
      }
      return true;
    })
  );
}

/** Sorts in what the server sent. An item that comes again replaces the stored one. */
export function addInsuranceStoreItems(items: readonly InsuranceStoreBean[], userId: number): void {
  const nameOf = ({ id, type }: InsuranceStoreBean) => `${type}${id}`;
  const time = ({ createTime }: InsuranceStoreBean) => createTime?.getTime() ?? 0;
  const names = new Set(items.map(nameOf));
  const stored = listStore(userId).load()?.list ?? [];
  const kept = stored.filter((item) => !names.has(nameOf(item)));
  const list = [...kept, ...items].sort((a, b) => time(a) - time(b));
  saveInsuranceStoreInfos(new LocalInsuranceStoreInfos({ list }), userId);
}

const detailStore = <T>(detail: Codec<T>, { id, type }: InsuranceStoreBean, userId: number) =>
  store(detail, `${userId}_${id}${type}`);

function loadDetail<T>(detail: Codec<T>, item: InsuranceStoreBean, userId: number): T | null {
  // Earlier versions ran the numbers together, so that user 1's item 15 took the place of user 11's item 5.
  const former = store(detail, `${userId}${item.id}${item.type}`);
  return readDetail(detailStore(detail, item, userId)) ?? readDetail(former);
}

function readDetail<T>(item: Store<T>): T | null {
  try {
    return item.get();
  } catch (error) {
    item.remove();
    throw error;
  }
}
