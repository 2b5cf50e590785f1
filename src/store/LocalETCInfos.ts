import { EtcBean } from '../shared/model/etc/EtcBean';
import { codec, date, int, list, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

const notice = codec(EtcBean, {
  adviseId: int,
  commentId: int,
  status: int,
  adviseText: string,
  carNo: string,
  commentText: string,
  orderNumber: string,
  pushMsg: string,
  type: string,
  createTime: date,
  lastModified: date,
});

/** The toll-card notices of a user, in the order in which they came. */
export class LocalETCInfos extends JSONSerializableBean({
  lastModified: date,
  list: list(notice),
}) {}

const etcStore = (userId: number) => store(LocalETCInfos, `myLocalEtcInfos${userId}`);

export const loadLocalEtcInfos = (userId: number) => etcStore(userId).loadLong();

/** An empty list is not written: the last notices stay. */
export function saveLocalEtcInfos(record: LocalETCInfos, userId: number): boolean {
  return !record.list.length || etcStore(userId).saveLong(record);
}
