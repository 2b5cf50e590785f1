import { codeTable } from '../_enum/codeTable';
import { date, nullableInt, record, text } from '../rpc/record';

/** Whether a message was read; the last one only serves to ask for all. */
export const ReadStatus = codeTable((code: number) => ({ code }), {
  未读: [0],
  已读: [1],
  已删除: [2],
  全部消息: [3],
});

/** A message that the server pushed to the user. */
export class UPushMessage extends record('com.kavru.mobile.shared.model.UPushMessage/2767149496', {
  contentTemplate: text,
  errCode: text,
  errMsg: text,
  /** The service that the message belongs to. */
  groupId: nullableInt,
  /** When the message reached the phone. */
  loadTime: date,
  previewTemplate: text,
  pushId: nullableInt,
  /** Shown as the latest message of its service. */
  pushMessage: text,
  /** `key=value` pairs joined by "&". */
  pushParms: text,
  pushPlatformId: text,
  /** yyyy-MM-dd HH:mm:ss */
  pushTime: text,
  /** A code of `PushType`. */
  pushTypeId: text,
  /** A code of `ReadStatus`; the server spells it so. */
  readStauts: nullableInt,
  titleTemplate: text,
  userId: nullableInt,
}) {
  constructor(values?: Partial<UPushMessage>) {
    super({ loadTime: new Date(), ...values });
  }

  equals(other: UPushMessage): boolean {
    return this.pushId === other.pushId;
  }

  /** Only says that the desk has replied: the reply itself comes with the advices. */
  isReplyNotice(): boolean {
    return this.pushTypeId?.includes('YJHF') ?? false;
  }
}
