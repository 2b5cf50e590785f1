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

  fetchNewer(): Promise<InsureChat[] | null> {
    return MyRPC.insurance().getInsureChats(this.userId, this.managerId, this.record.lastIncomingTime(this.userId));
  }

  /** Keeps what is new of an answer: sorted in when the chat opens, at its end afterwards. */
  receive(answer: readonly InsureChat[] | null, where: 'sorted' | 'atEnd'): void {
    if (!answer?.length) return;
    // What the user wrote on this phone is kept without the server's id, and wouldn't be known again.
    const isFirst = !this.messages.length && !this.onTheirWay.size;
    const arrived = this.markArrived(answer);
    const wanted = answer.filter((message) =>
      isFirst ? !arrived.has(message) : this.isIncoming(message) && isValid(message),
    );
    const fresh = where === 'sorted' ? this.record.receive(wanted) : this.record.append(wanted);
    if (fresh.length) this.save();
  }

  /** Keeps the message as sent, or as unsent and fails. */
  async send(message: InsureChat): Promise<void> {
    message.toUid = this.managerId;
    stamp(message);
    await this.deliver(message).catch((failure) => {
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

  async resend(message: InsureChat): Promise<void> {
    this.isResending = true;
    await this.deliver(message).finally(() => {
      this.isResending = false;
    });
  }

  private async deliver(message: InsureChat): Promise<void> {
    this.onTheirWay.add(message);
    sending.set(this.name, this);
    this.save();
    const [outcome] = await Promise.allSettled([this.post(message)]);
    // A poll may have found it on the server meanwhile.
    if (!this.onTheirWay.has(message)) return;
    if (outcome.status === 'fulfilled') return this.keepAsSent(message);
    this.endWay(message);
    this.save();
    throw outcome.reason;
  }

  private keepAsSent(message: InsureChat): void {
    if (this.unsent.includes(message)) this.record.markSent(message);
    else this.record.insureChats.push(stamp(message));
    this.endWay(message);
    this.save();
  }

  private endWay(message: InsureChat): void {
    this.onTheirWay.delete(message);
    if (!this.onTheirWay.size) sending.delete(this.name);
  }

  /**
   * A message may have reached the server although its answer never came: resending it would say it twice.
   * Gives the server's copies of those. In any doubt the mark stays, since twice is better than never.
   */
  private markArrived(answer: readonly InsureChat[]): Set<InsureChat> {
    const arrived = new Set<InsureChat>();
    for (const message of this.unconfirmed) {
      const isTwin = (other: InsureChat) =>
        other !== message && !this.isIncoming(other) && gistOf(other) === gistOf(message);
      const copies = answer.filter((other) => isTwin(other) && timeOf(other) >= timeOf(message) - clockSlack);
      const copy = copies[[...this.messages, ...this.onTheirWay].filter(isTwin).length];
      if (!copy) continue;
      arrived.add(copy);
      this.keepAsSent(message);
    }
    return arrived;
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

const timeOf = ({ updateTime }: InsureChat) => Date.parse(`${updateTime?.replace(' ', 'T')}+08:00`);

function stamp(message: InsureChat): InsureChat {
  message.createtime = message.updateTime = DateUtil.formatDateTime(new Date());
  return message;
}
