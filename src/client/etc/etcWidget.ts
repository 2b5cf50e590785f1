/*
 * Draws one entry of the toll talk: a time line, then a card, a sent text or a reply, as the
 * entry's type demands. The caller supplies the neighbour, which serves only to decide whether the
 * time is repeated.
 */
import { html, nothing } from 'lit-html';
import { EtcType } from '../../shared/_enum/MyEnum';
import { StoreServiceTypeEnum } from '../../shared/_enum/StoreServiceEnum';
import type { EtcBean } from '../../shared/model/etc/EtcBean';
import { replyMsgPanel, sendMsgPanel } from '../core/chat/chatBox';
import { timeText } from '../core/chat/chatTime';
import { messageCard } from '../core/chat/messageCard';
import { richLines } from '../core/ui/richText';
import { DateTimeUtil } from '../core/util/DateTimeUtil';

const minute = 60_000;

/** A message. It tells its time unless its neighbour, the one that was drawn before it, is close. */
export function etcWidget(item: EtcBean, neighbour: EtcBean | undefined) {
  const { createTime } = item;
  // A gap of 59,999 ms hides the time and one of 60,000 shows it, whichever of the two is older.
  // Without a neighbour the time is shown.
  const isClose = neighbour && Math.abs(Number(createTime) - Number(neighbour.createTime)) < minute;
  return html`${timeText(createTime && !isClose ? DateTimeUtil.formatRelative(createTime) : '')}${contentOf(item)}`;
}

function contentOf({ type, pushMsg, adviseText, commentText }: EtcBean) {
  switch (type) {
    case EtcType.ETC缴纳.code:
      return messageCard({ title: EtcType.ETC缴纳.name, text: richLines(pushMsg) });
    case StoreServiceTypeEnum.意见反馈.code:
      return sendMsgPanel(adviseText);
    case StoreServiceTypeEnum.意见回复.code:
      return replyMsgPanel(commentText);
    default:
      // An unknown type has no content, but its time line is still drawn.
      return nothing;
  }
}
