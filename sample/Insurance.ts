/*
 * Plays the account managers' side of a chat with users, all in memory. say, show and ask first
 * store the user's message and then at once an answer or a quote with a later time; all of them
 * pass through add into one list. A quote is also kept in quotes, from which storeItems builds the
 * shop's entries. chatsOf marks what it returns as read, and unreadOf counts on that.
 */
import { ChatType } from '../src/shared/_enum/ChatType';
import { IsValid } from '../src/shared/_enum/IsValid';
import { IsClientApply } from '../src/shared/_enum/MyEnum';
import { StoreServiceTypeEnum } from '../src/shared/_enum/StoreServiceEnum';
import { InsuranceStoreBean } from '../src/shared/model/insurance/InsuranceStoreBean';
import { InsureChat } from '../src/shared/model/insurance/InsureChat';
import { InsurePrice } from '../src/shared/model/insurance/InsurePrice';
import { InsurePriceReq } from '../src/shared/model/insurance/InsurePriceReq';
import { InsurePriceResp } from '../src/shared/model/insurance/InsurePriceResp';
import { createManagers } from './data/managers';
import { daysAgo, timeText } from './time';

const { 文字, 图片, 车险询价, 车险报价 } = ChatType;
const quotedItems = '交强险 950元\n第三者责任险（200万） 1,186元\n车辆损失险 1,742元';
/**
 * The sum of the three items above: 950 + 1186 + 1742 = 3878. Both have to change together.
 */
const total = '3878';

interface Parties {
  readonly userId: number;
  readonly insureUid: number;
}

/** Account managers, and what users and they write to one another. */
export class Insurance {
  readonly managers = createManagers();
  /** Which manager a user has chosen. */
  readonly bound = new Map<number, number>();
  /**
   * Messages stay in the order in which they were added, and their ids come from the list's
   * length, so nothing may be removed.
   */
  readonly chats: InsureChat[] = [];
  /**
   * The time is kept as a Date beside the quote, whose own times are text.
   */
  readonly quotes: { readonly userId: number; readonly quote: InsurePriceResp; readonly time: Date }[] = [];
  /** The messages that a phone has fetched. */
  private readonly read = new Set<InsureChat>();

  /**
   * Needs at least two managers. The first becomes the user's present one, the second a former one
   * with an old quote.
   */
  constructor(firstUserId: number) {
    const [first, second] = this.managers;
    const parties = { userId: firstUserId, insureUid: first!.id! };
    this.bound.set(firstUserId, first!.id!);
    const former = { userId: firstUserId, insureUid: second!.id! };
    this.quote(former, '奥A12345', daysAgo(33, '16:02'));
    // Called only for its side effect: the old quote counts as read and doesn't show up in
    // unreadOf.
    this.chatsOf(former, null);
    this.say(parties, '车险下个月到期，需要准备什么材料？', daysAgo(4, '10:06'));
    this.quote(parties, '奥A12345', daysAgo(4, '10:20'));
  }

  /**
   * The values come last in the new message, so they can override the common fields. insureUid
   * names the manager in both directions, while fromUid and toUid swap.
   */
  private add({ userId, insureUid }: Parties, isFromUser: boolean, time: Date, values: Partial<InsureChat>) {
    const updateTime = timeText(time);
    const [fromUid, toUid] = isFromUser ? [userId, insureUid] : [insureUid, userId];
    const flag = isFromUser ? IsClientApply.是 : IsClientApply.否;
    this.chats.push(
      new InsureChat({
        id: String(5001 + this.chats.length),
        insureUid,
        fromUid,
        toUid,
        createtime: updateTime,
        updateTime,
        isStartClient: String(flag.code),
        isValid: IsValid.有效.code,
        ...values,
      }),
    );
  }

  /** The manager answers within seconds, and never twice in one: the app asks for what is later than the last answer. */
  private answerTime({ userId, insureUid }: Parties, asked: Date): Date {
    const last = this.chats.filter(({ fromUid, toUid }) => fromUid === insureUid && toUid === userId).at(-1);
    // updateTime is text without a zone. It is read as UTC+8, so the result doesn't depend on the
    // zone of the machine.
    const earliest = last ? new Date(`${last.updateTime!.replace(' ', 'T')}+08:00`).getTime() : 0;
    // One second after the question or the last answer, whichever is later. Asked at 10:00:00 with
    // a last answer of 10:00:05, the manager answers at 10:00:06.
    return new Date(Math.max(asked.getTime(), earliest) + 1000);
  }

  private answer(parties: Parties, time: Date, contents: string) {
    this.add(parties, false, this.answerTime(parties, time), { chattype: 文字.code, contents });
  }

  /**
   * The constructor passes a past time to build the history; otherwise the message is dated now.
   */
  say(parties: Parties, contents: string, time = new Date()) {
    this.add(parties, true, time, { chattype: 文字.code, contents });
    this.answer(parties, time, '您好，续保只需要行驶证和身份证。您也可以直接发起询价，我马上为您报价。');
  }

  /**
   * The picture comes as bare base64, and the data URL's head is put before it here.
   */
  show(parties: Parties, picture: string, format: string | null) {
    const time = new Date();
    this.add(parties, true, time, { chattype: 图片.code, mediaInfo: `data:image/jpeg;base64,${picture}`, format });
    this.answer(parties, time, '照片收到了，很清楚，谢谢。');
  }

  ask(parties: Parties, request: { carNo: string | null; carOwner: string | null; carOwnersex: string | null }) {
    const time = new Date();
    this.add(parties, true, time, {
      chattype: 车险询价.code,
      ...request,
      insurePriceReq: new InsurePriceReq(request),
    });
    // The quote takes the place of a text answer, so it needs answerTime as well to stay later
    // than the manager's last message.
    this.quote(parties, request.carNo, this.answerTime(parties, time));
  }

  private quote(parties: Parties, carNo: string | null, time: Date) {
    // The id has to belong to one of the managers; with another one, reading the name below
    // throws.
    const manager = this.managers.find(({ id }) => id === parties.insureUid)!;
    const quote = new InsurePriceResp({
      id: String(6001 + this.quotes.length),
      carNo,
      carType: '02',
      createTime: timeText(time),
      updateTime: timeText(time),
      insureUid: parties.insureUid,
      insureName: manager.displyName,
      insurePhone: manager.phoneNo,
      imageUrl: manager.headMediapath,
      items: quotedItems,
      mark: '以上报价七日内有效\n到店投保赠送洗车券',
      totalMoney: total,
      isClientApply: String(IsClientApply.是.code),
      isValid: IsValid.有效.code,
      userId: parties.userId,
    });
    this.quotes.push({ userId: parties.userId, quote, time });
    const { items, mark, totalMoney } = quote;
    // The chat message carries the same quote object that quotes holds, with its items, mark and
    // total repeated on the message itself.
    this.add(parties, false, time, {
      chattype: 车险报价.code,
      contents: totalMoney,
      insurePriceResp: quote,
      items,
      mark,
      totalMoney,
    });
  }

  /**
   * Gives the messages between this user and this manager in both directions. With since, only
   * those with a later updateTime, compared as text, are returned and marked; older ones stay
   * unread if they weren't fetched before.
   */
  chatsOf({ userId, insureUid }: Parties, since: string | null) {
    const isMeant = (chat: InsureChat) => chat.insureUid === insureUid && [chat.fromUid, chat.toUid].includes(userId);
    const chats = this.chats.filter((chat) => isMeant(chat) && (!since || chat.updateTime! > since));
    for (const chat of chats) this.read.add(chat);
    return chats;
  }

  /**
   * Covers all managers at once, but only messages to the user, not the user's own.
   */
  unreadOf(userId: number) {
    return this.chats.filter((chat) => chat.toUid === userId && !this.read.has(chat));
  }

  /** The shop's list: the manager's offers and the user's quotes. */
  storeItems({ userId, insureUid }: Parties, since: string | null): InsuranceStoreBean[] {
    const { 优惠活动, 车险报价: quoted } = StoreServiceTypeEnum;
    const manager = this.managers.find(({ id }) => id === insureUid);
    // An unknown manager gives no offers, but the quotes below still come.
    const offers = (manager?.activityInfos ?? []).map(
      (activityInfo) =>
        new InsuranceStoreBean({
          id: String(activityInfo.id),
          type: 优惠活动.code,
          createTime: activityInfo.updateTime,
          orgName: activityInfo.orgName,
          displayName: manager!.displyName,
          activityInfo,
        }),
    );
    // Filtered by user alone, so quotes from a former manager are listed too.
    const quotes = this.quotes
      .filter((entry) => entry.userId === userId)
      .map(({ quote, time }) => {
        const { carNo, carType, insureName, insurePhone, items, mark } = quote;
        const price = { carNo, carType, insureName, insurePhone, items, mark, insureUid: quote.insureUid };
        return new InsuranceStoreBean({
          id: quote.id,
          type: quoted.code,
          createTime: time,
          displayName: insureName,
          insurePrice: new InsurePrice({ ...price, id: Number(quote.id), createTime: time, totalMoney: Number(total) }),
        });
      });
    // Offers stay before quotes; the list isn't sorted by time.
    return [...offers, ...quotes].filter(({ createTime }) => !since || timeText(createTime!) > since);
  }
}
