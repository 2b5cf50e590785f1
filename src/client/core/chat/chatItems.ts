import type { TemplateResult } from 'lit-html';
import { MobileConstants_ } from '../../../settings';
import type { UadviseComment } from '../../../shared/model/UadviseComment';
import type { UPushMessage } from '../../../shared/model/UPushMessage';
import type { ServiceMessages } from '../session/serviceMessages';
import { DateTimeUtil } from '../util/DateTimeUtil';
import { replyMsgPanel, sendMsgPanel } from './chatBox';
import { newsCardWidget } from './newsCardWidget';
import { pushMsgWidget } from './pushMsgWidget';

/** Something that has a row in a chat. */
export interface ChatItem {
  /** None where the server gave none that can be read. */
  readonly time: Date | null;
  /** Where a row without a time stands; else before all others. */
  readonly after?: Date | null;
  /** Rows of one group tell their time only when some has passed since the row before. */
  readonly group?: string;
  /** `time` is what to show above the row, if anything. */
  readonly row: (time: string) => TemplateResult;
}

/** What the user and the desk say to each other. */
const talk = 'talk';

const adviceItem = (text: string | null, time: Date | null): ChatItem => ({
  time,
  group: talk,
  row: (shown) => sendMsgPanel(text, shown),
});

export const replyItem = (text: string | null, time: Date | null): ChatItem => ({
  time,
  group: talk,
  row: (shown) => replyMsgPanel(text, shown),
});

/** What was just sent tells its time apart from the talk before it. */
export const sentItem = ({ adviseText, adviseTime }: UadviseComment): ChatItem => ({
  ...adviceItem(adviseText, adviseTime),
  group: 'sent',
});

/** All that an empty chat says. */
export function welcomeItem(): ChatItem {
  const time = new Date();
  return { time, row: () => replyMsgPanel(MobileConstants_.welcomeText, DateTimeUtil.formatMonthDayTime(time)) };
}

/** A reply without a time stands after the advice that it answers. */
export function talkItems({ advices, replies }: Pick<ServiceMessages, 'advices' | 'replies'>): ChatItem[] {
  const asked = new Map(advices.map(({ adviseId, adviseTime }) => [adviseId, adviseTime]));
  return [
    ...advices.map(({ adviseText, adviseTime }) => adviceItem(adviseText, adviseTime)),
    ...replies.map(({ commentText, operatTime, adviseId }) => ({
      ...replyItem(commentText, operatTime),
      after: asked.get(adviseId),
    })),
  ];
}

export function chatItems(messages: ServiceMessages, serviceName: string): ChatItem[] {
  const { newsCards, articles, pushMessages } = messages;
  return [
    ...newsCards.map((card) => ({
      time: DateTimeUtil.tryParseDateTime(card.time),
      row: (time: string) => newsCardWidget(card, articles, time, serviceName),
    })),
    // Of two that came at once, the fuller one stands first.
    ...[...pushMessages].sort(longerFirst).map((message) => ({
      time: DateTimeUtil.tryParseDateTime(message.pushTime),
      row: () => pushMsgWidget(message),
    })),
    ...talkItems(messages),
  ];
}

const longerFirst = (a: UPushMessage, b: UPushMessage) =>
  (b.contentTemplate?.length ?? 0) - (a.contentTemplate?.length ?? 0);
