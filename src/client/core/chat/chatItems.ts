import type { TemplateResult } from 'lit-html';
import { MobileConstants_ } from '../../../settings';
import type { UadviseComment } from '../../../shared/model/UadviseComment';
import type { UPushMessage } from '../../../shared/model/UPushMessage';
import type { Talk } from '../session/advices';
import type { ServiceMessages } from '../session/serviceMessages';
import { DateTimeUtil } from '../util/DateTimeUtil';
import type { ChatEntry } from './ChatList';
import { replyMsgPanel, sendMsgPanel } from './chatBox';
import { bubbleTime } from './chatTime';
import { newsCardWidget } from './newsCardWidget';
import { pushMsgWidget } from './pushMsgWidget';

/** What a service and its user have told each other, in any order. */
export interface ChatItem {
  readonly id: unknown;
  /** None where the server gave none that can be read. */
  readonly time: Date | null;
  /** A row without a time stands after this one; without either it stands before all others. */
  readonly after?: Date | null;
  /** Rows of one group tell their time only when some has passed since the row before. */
  readonly group?: string | undefined;
  /** `time` is what to show above the row, if anything. */
  readonly row: (time: string) => TemplateResult;
}

/** In the order of their times, as the rows of a chat. */
export function inOrder(items: readonly ChatItem[]): ChatEntry[] {
  const lastTimes = new Map<string, Date>();
  const shownTime = ({ time, group }: ChatItem) => {
    if (!time || !group) return time;
    const last = lastTimes.get(group);
    lastTimes.set(group, time);
    return last && DateTimeUtil.minutesBetween(last, time) <= 1 ? null : time;
  };
  return items
    .map((item) => ({ item, rank: (item.time ?? item.after)?.getTime() ?? 0 }))
    .sort((a, b) => a.rank - b.rank)
    .map(({ item }) => {
      const time = shownTime(item);
      return { id: item.id, row: () => item.row(bubbleTime(time)) };
    });
}

/** An entry without a number is its own id. */
const idOf = (kind: string, number: number | null, entry: object) => (number === null ? entry : `${kind} ${number}`);

/** What the user and the desk say to each other. */
const talk = 'talk';

/** All that an empty chat says. */
export function welcome() {
  const time = DateTimeUtil.formatMonthDayTime(new Date());
  return () => replyMsgPanel(MobileConstants_.welcomeText, time);
}

/** A reply without a time stands after the advice that it answers. */
export function talkItems({ advices, onTheirWay, replies }: Talk): ChatItem[] {
  const asked = new Map(advices.map(({ adviseId, adviseTime }) => [adviseId, adviseTime]));
  const waiting = lastUnanswered({ advices, replies });
  return [
    ...advices.map((advice) => ({
      id: idOf('advice', advice.adviseId, advice),
      time: advice.adviseTime,
      group: talk,
      row: (time: string) => sendMsgPanel(advice.adviseText, time, advice === waiting ? 'waits' : undefined),
    })),
    ...onTheirWay.map(({ adviseText, adviseTime }) => ({
      id: `on its way ${adviseTime?.getTime()} ${adviseText}`,
      time: adviseTime,
      group: talk,
      row: (time: string) => sendMsgPanel(adviseText, time, 'leaves'),
    })),
    ...replies.map((reply) => ({
      id: idOf('reply', reply.commentId, reply),
      time: reply.operatTime,
      group: talk,
      after: asked.get(reply.adviseId) ?? null,
      row: (time: string) => replyMsgPanel(reply.commentText, time),
    })),
  ];
}

function lastUnanswered({ advices, replies }: Pick<Talk, 'advices' | 'replies'>): UadviseComment | undefined {
  const answered = new Set(replies.map(({ adviseId }) => adviseId));
  const unanswered = advices.filter(({ adviseId, status }) => status !== 2 && !answered.has(adviseId));
  return unanswered.sort((a, b) => Number(a.adviseTime) - Number(b.adviseTime)).at(-1);
}

export function chatItems(messages: ServiceMessages, serviceName: string, newsGroup?: string): ChatItem[] {
  const { newsCards, articles, pushMessages } = messages;
  return [
    ...newsCards.map((card) => ({
      id: idOf('card', card.id, card),
      time: DateTimeUtil.tryParseDateTime(card.time),
      group: newsGroup,
      row: (time: string) => newsCardWidget(card, articles, time, serviceName),
    })),
    // Of two that came at once, the fuller one stands first.
    ...[...pushMessages].sort(longerFirst).map((message) => ({
      id: idOf('push', message.pushId, message),
      time: DateTimeUtil.tryParseDateTime(message.pushTime),
      row: () => pushMsgWidget(message),
    })),
    ...talkItems(messages),
  ];
}

const longerFirst = (a: UPushMessage, b: UPushMessage) =>
  (b.contentTemplate?.length ?? 0) - (a.contentTemplate?.length ?? 0);
