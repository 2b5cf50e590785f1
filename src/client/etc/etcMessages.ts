import { MobileConstants_ } from '../../settings';
import { EtcType } from '../../shared/_enum/MyEnum';
import { PushMsgGroup, ServiceInfo } from '../../shared/_enum/ServiceInfo';
import { EtcBean } from '../../shared/model/etc/EtcBean';
import { UadviseComment } from '../../shared/model/UadviseComment';
import { ReadStatus, type UPushMessage } from '../../shared/model/UPushMessage';
import { LocalETCInfos, loadLocalEtcInfos, saveLocalEtcInfos } from '../../store/LocalETCInfos';
import { loadUserAdviseInfo } from '../../store/LocalUserAdviseInfo';
import { ask, quietly } from '../core/calls';
import { HandlerUtil } from '../core/HandlerUtil';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { fetchReplies, storeUadviseComments } from '../core/session/advices';
import { DateTimeUtil } from '../core/util/DateTimeUtil';

export const serviceCode = ServiceInfo.ETC查询缴纳.code;
const noticeType = EtcType.ETC缴纳.code;

const oldestFirst = (items: EtcBean[]) => items.sort((a, b) => Number(a.createTime) - Number(b.createTime));
const loadNotices = (userId: number) => loadLocalEtcInfos(userId)?.list ?? [];

/** What the phone keeps of notices, advices and replies, the oldest first. */
export function loadEtcMessages(userId: number): EtcBean[] {
  const { sendAdviseComments = [], replyAdviseComments = [] } = loadUserAdviseInfo(serviceCode, userId) ?? {};
  return oldestFirst([
    ...loadNotices(userId),
    ...sendAdviseComments.map(EtcBean.fromAdvice),
    ...replyAdviseComments.map(EtcBean.fromReply),
  ]);
}

/** Asks for new notices and replies, keeps them and gives them, the oldest first. Nothing when no answer came. */
export async function fetchEtcMessages(userId: number): Promise<EtcBean[] | undefined> {
  const fresh: EtcBean[] = [];
  const newest = oldestFirst(loadNotices(userId)).findLast(({ type }) => type === noticeType);
  const unread = MyRPC.user().getNewPushMessages(
    ReadStatus.未读.code,
    PushMsgGroup.etc.groupId,
    newest?.createTime ?? null,
  );
  if (!(await ask(unread, { keep: (messages) => fresh.push(...keepNotices(userId, messages ?? [])) }))) return;
  fresh.push(...((await fetchReplies(serviceCode)) ?? []).map(EtcBean.fromReply));
  return oldestFirst(fresh);
}

export function keepAdvice(userId: number, { adviseId, adviseText, createTime, status }: EtcBean): void {
  const { appName: source } = MobileConstants_;
  const advice = { adviseId, adviseText, adviseTime: createTime, status, userId, source, serviceType: serviceCode };
  storeUadviseComments(serviceCode, [new UadviseComment(advice)]);
}

/** Gives those that are new: until the server has heard that a notice was read, it may send it again. */
function keepNotices(userId: number, messages: UPushMessage[]): EtcBean[] {
  HandlerUtil.extractYjhfMessages(messages);
  if (!messages.length) return [];
  const stored = loadNotices(userId);
  const isStored = ({ pushMsg, createTime }: EtcBean) =>
    stored.some((known) => known.pushMsg === pushMsg && Number(known.createTime) === Number(createTime));
  const fresh = messages.map(noticeOf).filter((notice) => !isStored(notice));
  saveLocalEtcInfos(new LocalETCInfos({ list: [...stored, ...fresh] }), userId);
  reportRead(messages);
  return fresh;
}

const noticeOf = ({ contentTemplate, pushTime }: UPushMessage) =>
  new EtcBean({ type: noticeType, pushMsg: contentTemplate, createTime: DateTimeUtil.tryParseDateTime(pushTime) });

function reportRead(messages: readonly UPushMessage[]): void {
  const ids = messages.map(({ pushId }) => String(pushId));
  quietly(MyRPC.user().updateMessageReadStatus(ids, ReadStatus.已读.code), () => {
    const user = MySession.loginUser;
    if (!user) return;
    const others = (list: UPushMessage[] | null) => (list ?? []).filter(({ pushId }) => !ids.includes(String(pushId)));
    for (const message of messages) message.readStauts = ReadStatus.已读.code;
    user.unreadMessages = others(user.unreadMessages);
    user.readMessages = [...others(user.readMessages), ...messages];
  });
}
