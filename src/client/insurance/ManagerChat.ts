import { ChatType } from '../../shared/_enum/ChatType';
import { IsValid } from '../../shared/_enum/IsValid';
import type { InsureChat } from '../../shared/model/insurance/InsureChat';
import { MediaInfo } from '../../shared/model/insurance/MediaInfo';
import { DateUtil } from '../../shared/util/DateUtil';
import { insureMessageStore, LocalInsureMessageInfo, saveInsureMessages } from '../../store/LocalInsureMessageInfo';
import { MessagesEvent } from '../core/events';
import { clientFactory } from '../core/MyFactoryImpl';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { perUser } from '../core/session/perUser';

export const isValid = (message: InsureChat) => message.isValid !== IsValid.无效.code;

const open = perUser(() => ({ chats: new Map<string, ManagerChat>() }));
/** These outlast a logout: read anew, a chat would show what is still on its way as unsent. */
const sending = new Map<string, ManagerChat>();
/** How far the phone's clock may be ahead of the server's. */
const clockSlack = 5 * 60_000;

/**
 * What one user and one account manager have said. A message on its way belongs here, not to a screen:
 * however late its answer comes, it is kept once, and in this chat.
 */
export class ManagerChat {
  isResending = false;
  readonly name: string;
  private readonly userId: number;
  private readonly managerId: number;
  private readonly record: LocalInsureMessageInfo;
  private readonly onTheirWay = new Set<InsureChat>();

  private constructor(name: string, userId: number, managerId: number) {
    this.name = name;
    this.userId = userId;
    this.managerId = managerId;
    this.record = insureMessageStore(userId, managerId).load() ?? new LocalInsureMessageInfo();
  }

  static between(userId: number, managerId: number): ManagerChat {
    const name = `${userId}_${managerId}`;
    const chat = open.chats.get(name) ?? sending.get(name) ?? new ManagerChat(name, userId, managerId);
    open.chats.set(name, chat);
    return chat;
  }

  get messages(): readonly InsureChat[] {
    return this.record.insureChats;
  }

  get unsent(): readonly InsureChat[] {
    return this.record.unsendInsureChats;
  }

  /** Neither kept as sent nor as unsent yet. */
  get leaving(): readonly InsureChat[] {
    return [...this.onTheirWay].filter((message) => !this.unsent.includes(message));
  }

  isLeaving(message: InsureChat): boolean {
    return this.onTheirWay.has(message);
  }

  isIncoming({ toUid }: InsureChat): boolean {
    return toUid === this.userId;
  }

  /** Also what may have arrived without an answer: the manager may have written since. */
  fetchNewer(): Promise<InsureChat[] | null> {
    const last = this.record.lastIncomingTime(this.userId);
    const unsure = this.unconfirmed.map((message) => DateUtil.formatDateTime(new Date(timeOf(message) - clockSlack)));
    const since = last && [last, ...unsure].sort()[0]!;
    return MyRPC.insurance().getInsureChats(this.userId, this.managerId, since);
  }

  /**
   * Keeps what is new of an answer. The phone's clock and the server's may differ by hours, so what stands here keeps
   * its order, and what comes stands below.
   */
  receive(answer: readonly InsureChat[] | null): void {
    if (!answer?.length) return;
    // As long as nothing of the server's is kept it tells the whole talk, also what the user wrote on another phone.
    const isWhole = !this.messages.some((message) => message.id || this.isIncoming(message));
    const mayHold = (message: InsureChat) => answer.some((other) => !this.isIncoming(other) && isAlike(message, other));
    // Whether it is among them tells its own answer, and the next poll brings them again.
    if (isWhole && [...this.onTheirWay].some(mayHold)) return;
    const copies = this.findCopies(answer, isWhole);
    const found = new Set(copies.values());
    for (const message of this.unconfirmed.filter((one) => found.has(one))) this.keepAsSent(message);
    const before = this.messages;
    if (isWhole) this.record.takeWhole(answer, copies);
    else this.record.append(answer.filter((message) => this.isIncoming(message) && isValid(message)));
    if (this.messages.some((message, at) => message !== before[at])) this.save();
  }

  /** Keeps the message as sent, or as unsent and fails. False for one that isn't fit, which isn't kept. */
  async send(message: InsureChat, isFit?: () => Promise<boolean>): Promise<boolean> {
    message.toUid = this.managerId;
    stamp(message);
    return this.deliver(message, isFit).catch((failure) => {
      this.keepUnsent(message);
      throw failure;
    });
  }

  /** The user can send it again from its row. */
  keepUnsent(message: InsureChat): void {
    message.toUid = this.managerId;
    this.record.unsendInsureChats.push(stamp(message));
    this.save();
  }

  /** Unless the server has it, and only the answer was lost. False for one that isn't fit, which stays unsent. */
  async resend(message: InsureChat, nextStep: () => void, isFit: () => Promise<boolean>): Promise<boolean> {
    this.isResending = true;
    try {
      const answer = await this.fetchNewer();
      nextStep();
      this.receive(answer);
      return !this.unsent.includes(message) || (await this.deliver(message, isFit));
    } finally {
      this.isResending = false;
    }
  }

  /** The user writes it anew. */
  removeUnsent(message: InsureChat): void {
    this.record.unsendInsureChats = this.unsent.filter((other) => other !== message);
    this.save();
  }

  private async deliver(message: InsureChat, isFit = async () => true): Promise<boolean> {
    this.onTheirWay.add(message);
    sending.set(this.name, this);
    this.save();
    const checkAndPost = async () => {
      const fits = await isFit();
      if (fits) await this.post(message);
      return fits;
    };
    const [outcome] = await Promise.allSettled([checkAndPost()]);
    // A poll may have found it on the server meanwhile.
    const hasArrived = !this.onTheirWay.has(message);
    if (hasArrived) return true;
    if (outcome.status === 'fulfilled' && outcome.value) {
      this.keepAsSent(message);
      return true;
    }
    this.endWay(message);
    this.save();
    if (outcome.status === 'rejected') throw outcome.reason;
    return false;
  }

  private keepAsSent(message: InsureChat): void {
    if (this.unsent.includes(message)) this.record.markSent(message);
    else this.record.insureChats.push(message);
    this.endWay(message);
    this.save();
  }

  private endWay(message: InsureChat): void {
    this.onTheirWay.delete(message);
    if (!this.onTheirWay.size) sending.delete(this.name);
  }

  /**
   * The server's copies of what was written on this phone, which is kept without the server's id. A message may have
   * reached the server although its answer never came: resending it would say it twice. In any doubt the mark stays,
   * since twice is better than never.
   */
  private findCopies(answer: readonly InsureChat[], isWhole: boolean): Map<InsureChat, InsureChat> {
    const known = new Set(this.messages.map(({ id }) => id));
    const copies = new Map<InsureChat, InsureChat>();
    const claim = (message: InsureChat, isCopy: (other: InsureChat) => boolean) => {
      const copy = answer.findLast(
        (other) => !(this.isIncoming(other) || copies.has(other) || (other.id && known.has(other.id))) && isCopy(other),
      );
      if (copy) copies.set(copy, message);
      return copy !== undefined;
    };
    const lead = (message: InsureChat, other: InsureChat) => timeOf(message) - timeOf(other);
    for (const message of this.messages.filter((one) => !one.id && !this.isIncoming(one)).reverse()) {
      const isNear = (other: InsureChat) => isAlike(message, other) && Math.abs(lead(message, other)) <= clockSlack;
      // A whole talk holds a copy of each, whatever the clocks say.
      if (!claim(message, isNear) && isWhole) claim(message, (other) => isAlike(message, other));
    }
    // The same words said earlier, also from another phone, don't prove that these have arrived.
    for (const message of this.unconfirmed.reverse()) {
      claim(message, (other) => gistOf(other) === gistOf(message) && lead(message, other) <= clockSlack);
    }
    return copies;
  }

  private get unconfirmed(): InsureChat[] {
    return [...new Set([...this.unsent, ...this.onTheirWay])];
  }

  private post({ chattype, contents, format, mediaInfo, carNo, carOwner, carOwnersex }: InsureChat) {
    const { userId, managerId } = this;
    const server = MyRPC.insurance();
    if (chattype === ChatType.文字.code) return server.sendMessage(userId, managerId, contents, null, null);
    if (chattype === ChatType.图片.code) {
      const picture = mediaInfo?.replace(/^data:[^,]*,/, '') ?? null;
      return server.sendMessage(userId, managerId, contents, new MediaInfo({ format }), picture);
    }
    const address = MySession.insuranceAddress;
    return server.sendInsurePriceRequest(carNo, carOwner, userId, managerId, chattype, carOwnersex, address);
  }

  /** What is on its way is stored as unsent: the app may be killed before the answer comes. */
  private save(): void {
    this.record.lastModified ??= new Date();
    const unsendInsureChats = this.unconfirmed;
    saveInsureMessages(new LocalInsureMessageInfo({ ...this.record, unsendInsureChats }), this.userId, this.managerId);
    clientFactory.eventBus.fire(new MessagesEvent(this.name));
  }
}

/** What a message says, whether the phone or the server has written it down. */
function gistOf(message: InsureChat): string {
  const { chattype, contents, mediaInfo } = message;
  const { carNo, carOwner } = message.insurePriceReq ?? message;
  if (chattype === ChatType.车险询价.code) return [chattype, carNo, carOwner].join('|');
  return [chattype, chattype === ChatType.图片.code ? mediaInfo : contents].join('|');
}

/** As `gistOf`, but the server gives a picture an address of its own. */
const isAlike = (message: InsureChat, other: InsureChat) =>
  message.chattype === ChatType.图片.code ? other.chattype === message.chattype : gistOf(other) === gistOf(message);

const timeOf = ({ updateTime }: InsureChat) => Date.parse(`${updateTime?.replace(' ', 'T')}+08:00`);

function stamp(message: InsureChat): InsureChat {
  message.createtime = message.updateTime = DateUtil.formatDateTime(new Date());
  return message;
}
