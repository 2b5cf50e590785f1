import { ServiceInfo } from '../../shared/_enum/ServiceInfo';
import { StoreServiceTypeEnum } from '../../shared/_enum/StoreServiceEnum';
import type { AdviseComment } from '../../shared/model/AdviseComment';
import { InsuranceStoreBean } from '../../shared/model/insurance/InsuranceStoreBean';
import type { UadviseComment } from '../../shared/model/UadviseComment';
import { ReadStatus } from '../../shared/model/UPushMessage';
import { loadInsuranceStoreInfos } from '../../store/LocalInsuranceStoreInfos';
import { loadUserAdviseInfo } from '../../store/LocalUserAdviseInfo';
import { quietly } from '../core/calls';
import { HandlerUtil } from '../core/HandlerUtil';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { loadTalk } from '../core/session/advices';
import { findRemindServiceValue, removeRemindServiceEntry } from '../core/session/badges';

/* What the insurance corner holds for a user: the manager's quotes and promotions, and the talk with the desk. */

export const serviceCode = ServiceInfo.车辆保险.code;
const pushGroup = 8;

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

export function loadStoreItems(userId: number): InsuranceStoreBean[] {
  const talk = loadUserAdviseInfo(serviceCode, userId);
  return [
    ...(loadInsuranceStoreInfos(userId)?.list ?? []),
    ...(talk?.sendAdviseComments.map(adviceItem) ?? []),
    ...loadTalk(serviceCode).onTheirWay.map(adviceItem),
    ...(talk?.replyAdviseComments.map(replyItem) ?? []),
  ];
}

/** Until the server has heard of it they stay unread, and are reported again. */
export function markInsuranceMessagesRead(): void {
  const unread = [...(MySession.loginUser?.unreadMessages ?? []), ...HandlerUtil.extractYjhfMessages([])];
  const pushed = unread.filter(({ groupId }) => groupId === pushGroup).map(({ pushId }) => pushId);
  const ids = new Set([...pushed, ...(findRemindServiceValue(serviceCode) ?? [])]);
  if (!ids.size) return;
  quietly(MyRPC.user().updateMessageReadStatus([...ids].map(String), ReadStatus.已读.code), () => {
    removeRemindServiceEntry(serviceCode);
    const user = MySession.loginUser;
    if (!user?.unreadMessages) return;
    const read = user.unreadMessages.filter(({ pushId }) => ids.has(pushId));
    for (const message of read) message.readStauts = ReadStatus.已读.code;
    user.unreadMessages = user.unreadMessages.filter(({ pushId }) => !ids.has(pushId));
    user.readMessages = [...(user.readMessages ?? []), ...read];
  });
}
