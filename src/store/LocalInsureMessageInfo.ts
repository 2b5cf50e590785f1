import { ChatType } from '../shared/_enum/ChatType';
import { InsureChat } from '../shared/model/insurance/InsureChat';
import { DateUtil } from '../shared/util/DateUtil';
import { codec, date, leftOut, list, plainInt, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

const chat = codec(InsureChat, {
  fromUid: plainInt,
  insureUid: plainInt,
  toUid: plainInt,
  carNo: string,
  carOwner: string,
  carOwnersex: string,
  chattype: string,
  contents: string,
  createtime: string,
  format: string,
  id: string,
  isStartClient: string,
  isValid: string,
  items: string,
  mark: string,
  mediaInfo: string,
  totalMoney: string,
  updateTime: string,
  lastModified: date,
  lastOpenAppTime: date,
  // What the chat shows of them stands in the message itself: see `flatten`.
  insurePriceReq: leftOut,
  insurePriceResp: leftOut,
});

/** The chat of a user with an account manager. */
export class LocalInsureMessageInfo extends JSONSerializableBean({
  lastModified: date,
  lastOpenAppTime: date,
  insureChats: list(chat),
  newInsureChats: list(chat),
  /** The user's messages that could not be sent yet. */
  unsendInsureChats: list(chat),
}) {
  /** The server's own order counts, and the user's messages take the places of their copies in it. */
  takeWhole(chats: readonly InsureChat[], copies: ReadonlyMap<InsureChat, InsureChat>): void {
    const own = this.insureChats;
    this.insureChats = [];
    this.append(chats);
    const talk = this.insureChats.map((message) => copies.get(message) ?? message);
    this.insureChats = [...talk, ...own.filter((message) => !talk.includes(message))];
  }

  /** What stands there keeps its order. */
  append(chats: readonly InsureChat[]): void {
    this.insureChats = [...this.insureChats, ...sortByTime(this.takeFresh(chats))];
  }

  /** Two answers may overlap. */
  private takeFresh(chats: readonly InsureChat[]): InsureChat[] {
    const known = new Set(this.insureChats.map(nameOf));
    return chats.filter((message) => !known.has(nameOf(message)) && known.add(nameOf(message))).map(flatten);
  }

  /** After which time to ask the server for more; null asks for all. */
  lastIncomingTime(userId: number): string | null {
    return this.insureChats.filter(({ toUid }) => toUid === userId).at(-1)?.updateTime ?? null;
  }

  /** This very one: another one that says the same may still be unsent. */
  markSent(message: InsureChat): void {
    const at = this.unsendInsureChats.indexOf(message);
    if (at < 0) return;
    this.unsendInsureChats.splice(at, 1);
    this.insureChats.push(message);
  }
}

export const insureMessageStore = (userId: number, managerId: number) =>
  store(LocalInsureMessageInfo, `${userId}_${managerId}`);

/** In characters. A phone's storage takes some five million, for all that the app keeps. */
const roomForPictures = 1_000_000;

/**
 * The user's sent pictures make room, the oldest first, before they fill the storage, and for whatever else doesn't fit:
 * the server has those, and nobody has what is unsent. The record itself stays whole.
 */
export function saveInsureMessages(record: LocalInsureMessageInfo, userId: number, managerId: number): void {
  const lighter = new LocalInsureMessageInfo({ ...record, insureChats: [...record.insureChats] });
  const pictures = lighter.insureChats.filter(({ mediaInfo }) => mediaInfo?.startsWith('data:'));
  let length = pictures.reduce((sum, { mediaInfo }) => sum + mediaInfo!.length, 0);
  while (length > roomForPictures || !insureMessageStore(userId, managerId).save(lighter)) {
    const oldest = pictures.shift();
    if (!oldest) return;
    length -= oldest.mediaInfo!.length;
    lighter.insureChats[lighter.insureChats.indexOf(oldest)] = new InsureChat({ ...oldest, mediaInfo: null });
  }
}

const nameOf = ({ id, toUid, chattype, updateTime, contents, mediaInfo }: InsureChat) =>
  id ?? [toUid, chattype, updateTime, contents, mediaInfo?.slice(-100)].join('|');

/** Takes over what the chat shows of a quote or of a request for one. */
function flatten(message: InsureChat): InsureChat {
  const { chattype, insurePriceReq, insurePriceResp } = message;
  if (chattype === ChatType.车险报价.code && insurePriceResp) {
    const { items, mark, totalMoney, carNo } = insurePriceResp;
    return Object.assign(message, { items, mark, totalMoney, carNo });
  }
  if (chattype === ChatType.车险询价.code && insurePriceReq) {
    const { carNo, carOwner, carOwnersex } = insurePriceReq;
    return Object.assign(message, { carNo, carOwner, carOwnersex });
  }
  return message;
}

/** A message without a time stays at its place. */
function sortByTime(chats: InsureChat[]): InsureChat[] {
  const dated = chats
    .filter(({ updateTime }) => updateTime)
    .sort((a, b) => DateUtil.compareTexts(a.updateTime, b.updateTime));
  return chats.map((message) => (message.updateTime ? dated.shift()! : message));
}
