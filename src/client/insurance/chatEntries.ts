import { html } from 'lit-html';
import type { InsureChat } from '../../shared/model/insurance/InsureChat';
import type { Insureuser } from '../../shared/model/insurance/Insureuser';
import type { ChatEntry } from '../core/chat/ChatList';
import { timeText } from '../core/chat/chatTime';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { DateTimeUtil } from '../core/util/DateTimeUtil';
import { incomingRow, outgoingRow } from './chatRows';
import { isValid, type ManagerChat } from './ManagerChat';

const labelGap = 60_000;
/** The messages without a time that the user has heard of. */
const told = new WeakSet<InsureChat>();

/** What was said, what couldn't be sent, and what is on its way. */
export function chatEntries(
  chat: ManagerChat,
  manager: Insureuser,
  onResend: (message: InsureChat) => void,
): ChatEntry[] {
  // A message compares its time with the last label that is shown, not with the message before it.
  let labelTime = 0;
  const followsLabel = ({ updateTime }: InsureChat) => {
    const time = DateTimeUtil.tryParseDateTime(updateTime)?.getTime();
    if (time === undefined || time - labelTime < labelGap) return true;
    labelTime = time;
    return false;
  };
  const entry = (message: InsureChat, isUnsent = false): ChatEntry => ({
    id: message,
    row() {
      if (!message.updateTime) tellMissingTime(message);
      const time = isUnsent || !followsLabel(message) ? (message.updateTime ?? '') : '';
      const state = chat.isLeaving(message) ? 'leaves' : isUnsent ? () => onResend(message) : null;
      return html`${timeText(time)}${chat.isIncoming(message) ? incomingRow(message, manager) : outgoingRow(message, state)}`;
    },
  });
  return [
    ...chat.messages.filter(isValid).map((message) => entry(message)),
    ...chat.unsent.filter(isValid).map((message) => entry(message, true)),
    ...chat.leaving.map((message) => entry(message)),
  ];
}

function tellMissingTime(message: InsureChat): void {
  if (told.has(message)) return;
  told.add(message);
  Dialogs.alert('提示', '发生错误，请稍候再试');
}
