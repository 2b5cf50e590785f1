import { ChatType } from '../../shared/_enum/ChatType';
import { IsValid } from '../../shared/_enum/IsValid';
import type { InsureChat } from '../../shared/model/insurance/InsureChat';
import { MediaInfo } from '../../shared/model/insurance/MediaInfo';
import { DateUtil } from '../../shared/util/DateUtil';
import { insureMessageStore, LocalInsureMessageInfo, saveInsureMessages } from '../../store/LocalInsureMessageInfo';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { perUser } from '../core/session/perUser';

export const isValid = (message: InsureChat) => message.isValid !== IsValid.无效.code;

const open = perUser(() => ({ chats: new Map<string, ManagerChat>() }));

/**
 * What one user and one account manager have said. A message on its way belongs here, not to a screen:
 * however late its answer comes, it is kept once, and in this chat.
 */
export class ManagerChat {
  /** Hears of every change, with the messages that it added. */
  onChange: (added: readonly InsureChat[]) => void = () => {};
  isResending = false;
  private readonly userId: number;
  private readonly managerId: number;
  private readonly record: LocalInsureMessageInfo;
  private onTheirWay = 0;

  private constructor(userId: number, managerId: number) {
    this.userId = userId;
    this.managerId = managerId;
    this.record = insureMessageStore(userId, managerId).load() ?? new LocalInsureMessageInfo();
  }

  static between(userId: number, managerId: number): ManagerChat {
    const name = `${userId}_${managerId}`;
    const chat = open.chats.get(name) ?? new ManagerChat(userId, managerId);
    open.chats.set(name, chat);
    return chat;
  }

  get messages(): readonly InsureChat[] {
    return this.record.insureChats;
  }

  get unsent(): readonly InsureChat[] {
    return this.record.unsendInsureChats;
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
    const isFirst = !this.messages.length && !this.onTheirWay;
    const wanted = isFirst ? answer : answer.filter((message) => this.isIncoming(message) && isValid(message));
    const fresh = where === 'sorted' ? this.record.receive(wanted) : this.record.append(wanted);
    if (fresh.length) this.save(fresh);
  }

  /** Keeps the message as sent, or as unsent and fails. */
  async send(message: InsureChat): Promise<void> {
    const keepIn = (list: 'insureChats' | 'unsendInsureChats') => {
      this.onTheirWay--;
      message.createtime = message.updateTime = DateUtil.formatDateTime(new Date());
      this.change((record) => record[list].push(message), [message]);
    };
    message.toUid = this.managerId;
    this.onTheirWay++;
    try {
      await this.post(message);
    } catch (failure) {
      keepIn('unsendInsureChats');
      throw failure;
    }
    keepIn('insureChats');
  }

  async resend(message: InsureChat): Promise<void> {
    this.isResending = true;
    this.onTheirWay++;
    await this.post(message).finally(() => {
      this.isResending = false;
      this.onTheirWay--;
    });
    this.change((record) => record.markSent(message), []);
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

  /** The user may have logged out and in again meanwhile: the chat has been read anew then. */
  private change(action: (record: LocalInsureMessageInfo) => void, added: readonly InsureChat[]): void {
    const chat = ManagerChat.between(this.userId, this.managerId);
    action(chat.record);
    chat.save(added);
  }

  private save(added: readonly InsureChat[]): void {
    saveInsureMessages(this.record, this.userId, this.managerId);
    this.onChange(added);
  }
}
