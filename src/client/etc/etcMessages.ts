import { html } from 'lit-html';
import { EtcType } from '../../shared/_enum/MyEnum';
import { PushMsgGroup, ServiceInfo } from '../../shared/_enum/ServiceInfo';
import { EtcBean } from '../../shared/model/etc/EtcBean';
import { ReadStatus, type UPushMessage } from '../../shared/model/UPushMessage';
import { LocalETCInfos, loadLocalEtcInfos, saveLocalEtcInfos } from '../../store/LocalETCInfos';
import { loadUserAdviseInfo } from '../../store/LocalUserAdviseInfo';
import { ask } from '../core/calls';
import { type ChatItem, talkItems } from '../core/chat/chatItems';
import { timeText } from '../core/chat/chatTime';
import { messageCard } from '../core/chat/messageCard';
import { HandlerUtil } from '../core/HandlerUtil';
import { MyRPC } from '../core/MyRPC';
import { fetchTalk, loadTalk } from '../core/session/advices';
import { reportRead } from '../core/session/readMessages';
import { richLines } from '../core/ui/richText';
import { DateTimeUtil } from '../core/util/DateTimeUtil';

const { code: serviceCode } = ServiceInfo.ETC查询缴纳;
const { code: noticeType, name: noticeTitle } = EtcType.ETC缴纳;

const loadNotices = (userId: number) => loadLocalEtcInfos(userId)?.list ?? [];

/** What the phone keeps of notices, advices and replies, the oldest first. */
export function loadEtcItems(userId: number): ChatItem[] {
  // Earlier versions kept an advice without saying that it is shown.
  const advices = loadUserAdviseInfo(serviceCode, userId)?.sendAdviseComments ?? [];
  const items = [...loadNotices(userId).map(noticeItem), ...talkItems({ ...loadTalk(serviceCode), advices })];
  const rank = ({ time, after }: ChatItem) => Number(time ?? after);
  return items.sort((a, b) => rank(a) - rank(b));
}

const noticeItem = (notice: EtcBean): ChatItem => ({
  id: nameOf(notice),
  time: notice.createTime,
  row: (time) => html`${timeText(time)}${messageCard({ title: noticeTitle, text: richLines(notice.pushMsg) })}`,
});

/** The phone keeps a notice without its number. */
const nameOf = ({ createTime, pushMsg }: EtcBean) => `notice ${createTime?.getTime()} ${pushMsg}`;

/** Asks for new notices and replies, and keeps them. False after a failure. */
export async function fetchEtcMessages(userId: number): Promise<boolean> {
  const times = loadNotices(userId).flatMap(({ createTime }) => createTime?.getTime() ?? []);
  const since = times.length ? new Date(Math.max(...times)) : null;
  const unread = MyRPC.user().getNewPushMessages(ReadStatus.未读.code, PushMsgGroup.etc.groupId, since);
  if (!(await ask(unread, { keep: (messages) => keepNotices(userId, messages ?? []) }))) return false;
  return fetchTalk(serviceCode);
}

/** Until the server has heard that a notice was read, it may send it again. On a full phone it has to. */
function keepNotices(userId: number, messages: UPushMessage[]): void {
  HandlerUtil.extractYjhfMessages(messages);
  if (!messages.length) return;
  const notices = new Map(
    [...loadNotices(userId), ...messages.map(noticeOf)].map((notice) => [nameOf(notice), notice]),
  );
  if (saveLocalEtcInfos(new LocalETCInfos({ list: [...notices.values()] }), userId)) reportRead(messages);
}

const noticeOf = ({ contentTemplate, pushTime }: UPushMessage) =>
  new EtcBean({ type: noticeType, pushMsg: contentTemplate, createTime: DateTimeUtil.tryParseDateTime(pushTime) });
