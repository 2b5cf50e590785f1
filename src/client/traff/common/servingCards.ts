/*
 * Decides by service code how a pushed message is kept and how it is drawn in a chat. `entry`
 * turns the message into the object to keep, and `card` later draws that object as a time above a
 * message card, so `card` can use only what `entry` has put in. The three kinds share their basic
 * fields and differ in text, time format and title.
 */
import { html, type TemplateResult } from 'lit-html';
import type { UPushMessage } from '../../../shared/model/UPushMessage';
import { ServingMsgInfo, YcdzServingMsgInfo } from '../../../store/LocalServingStore';
import { bubbleTime, cardTime, timeText } from '../../core/chat/chatTime';
import { messageCard } from '../../core/chat/messageCard';
import { accidentLink } from '../../core/chat/pushMsgWidget';
import { richLines } from '../../core/ui/richText';
import { DateTimeUtil } from '../../core/util/DateTimeUtil';

/** How a console keeps and shows the messages that its service pushes. */
export interface ServingCards {
  readonly list: 'clwzList' | 'jszList' | 'ycdzList';
  /** `isFetched` for one that came by a pull, not with the login. */
  entry(message: UPushMessage, isFetched: boolean): ServingMsgInfo;
  card(entry: ServingMsgInfo): TemplateResult;
}

const fieldsOf = ({ contentTemplate, pushId, pushTime }: UPushMessage) => ({
  content: contentTemplate,
  id: String(pushId),
  createTime: DateTimeUtil.tryParseDateTime(pushTime),
});

const vehicle: ServingCards = {
  list: 'clwzList',
  entry: (message) => new ServingMsgInfo(fieldsOf(message)),
  card: ({ content, createTime }) =>
    html`${timeText(cardTime(createTime))}${messageCard({ title: '车辆违法', text: richLines(content) })}`,
};

const licence: ServingCards = {
  list: 'jszList',
  // A fetched message gives its `contentTemplate`, one from the login its `pushMessage`. The
  // spread has to come first, or its `content` would replace this choice.
  entry: (message, isFetched) =>
    new ServingMsgInfo({ ...fieldsOf(message), content: isFetched ? message.contentTemplate : message.pushMessage }),
  card: ({ content, createTime }) =>
    html`${timeText(bubbleTime(createTime))}${messageCard({ title: '车辆违法办理', text: richLines(content) })}`,
};

const accident: ServingCards = {
  list: 'ycdzList',
  entry(message) {
    // The order counts: `acid=12&acstatus=30` gives the id `12` and the state `30`. Without
    // parameters both become empty texts.
    const [id = '', state = ''] = message.pushParms?.split('&') ?? [];
    const about = { acid: id.replace('acid=', ''), acstatus: state.replace('acstatus=', '') };
    return new YcdzServingMsgInfo({ ...fieldsOf(message), ...about });
  },
  card({ content, createTime, acid, acstatus }: YcdzServingMsgInfo) {
    const link = accidentLink(acid ?? '', acstatus ?? '');
    // Only a card with a link gets a title. A state such as `31` announces the result of the
    // settlement, one such as `20` that of the evidence check.
    const title = !link ? null : acstatus?.startsWith('3') ? '快撤快赔结果告知' : '取证审核结果告知';
    return html`${timeText(bubbleTime(createTime))}${messageCard({ title, text: richLines(content), ...link })}`;
  },
};

/** By service code. The console of any other service shows no pushed messages. */
export const servingCards: Readonly<Record<string, ServingCards | undefined>> = {
  clwz: vehicle,
  jszxx: licence,
  ycdz: accident,
};
