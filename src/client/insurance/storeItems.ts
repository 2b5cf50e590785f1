/*
 * Builds a user's insurance list from stored data and reports the insurance messages as read.
 * Quotes and promotions are stored as beans already; sent advice, advice still on its way and
 * replies are wrapped into the same bean, so that one list can hold them all, told apart by
 * `type`. Both exported functions work with the one service code below.
 */
import { ServiceInfo } from '../../shared/_enum/ServiceInfo';
import { StoreServiceTypeEnum } from '../../shared/_enum/StoreServiceEnum';
import type { AdviseComment } from '../../shared/model/AdviseComment';
import { InsuranceStoreBean } from '../../shared/model/insurance/InsuranceStoreBean';
import type { UadviseComment } from '../../shared/model/UadviseComment';
import { loadInsuranceStoreInfos } from '../../store/LocalInsuranceStoreInfos';
import { loadUserAdviseInfo } from '../../store/LocalUserAdviseInfo';
import { MySession } from '../core/MySession';
import { loadTalk } from '../core/session/advices';
import { findRemindServiceValue, removeRemindServiceEntry } from '../core/session/badges';
import { reportRead, unreadReplyNotices } from '../core/session/readMessages';

/* What the insurance corner holds for a user: the manager's quotes and promotions, and the talk with the desk. */

export const serviceCode = ServiceInfo.车辆保险.code;
const pushGroup = 8;

/**
 * An advice that has no `adviseId` yet takes its time in milliseconds as id.
 */
const adviceItem = (advice: UadviseComment) =>
  new InsuranceStoreBean({
    type: StoreServiceTypeEnum.意见反馈.code,
    id: String(advice.adviseId ?? advice.adviseTime?.getTime()),
    createTime: advice.adviseTime,
    uadviseComment: advice,
  });

const replyItem = (reply: AdviseComment) =>
  new InsuranceStoreBean({
    type: StoreServiceTypeEnum.意见回复.code,
    id: String(reply.commentId),
    createTime: reply.operatTime,
    adviseComment: reply,
  });

/**
 * The items come back grouped by source, not sorted by time. A source that has nothing stored adds
 * nothing.
 */
export function loadStoreItems(userId: number): InsuranceStoreBean[] {
  const talk = loadUserAdviseInfo(serviceCode, userId);
  return [
    ...(loadInsuranceStoreInfos(userId)?.list ?? []),
    ...(talk?.sendAdviseComments.map(adviceItem) ?? []),
    ...loadTalk(serviceCode).onTheirWay.map(adviceItem),
    ...(talk?.replyAdviseComments.map(replyItem) ?? []),
  ];
}

export function markInsuranceMessagesRead(): void {
  const unread = [...(MySession.loginUser?.unreadMessages ?? []), ...unreadReplyNotices()];
  // The reminder's ids go along as `moreIds`. Its entry is removed in `keep` and not right here,
  // so it stays until `reportRead` calls back.
  reportRead(
    unread.filter(({ groupId }) => groupId === pushGroup),
    { moreIds: findRemindServiceValue(serviceCode) ?? [], keep: () => removeRemindServiceEntry(serviceCode) },
  );
}
