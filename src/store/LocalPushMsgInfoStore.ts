import { MobileConstants_ } from '../settings';
import { ReadStatus, UPushMessage } from '../shared/model/UPushMessage';
import { DateUtil } from '../shared/util/DateUtil';
import { codec, date, int, list, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

const pushMessage = codec(UPushMessage, {
  groupId: int,
  pushId: int,
  readStauts: int,
  userId: int,
  contentTemplate: string,
  errCode: string,
  errMsg: string,
  previewTemplate: string,
  pushMessage: string,
  pushParms: string,
  pushPlatformId: string,
  pushTime: string,
  pushTypeId: string,
  titleTemplate: string,
  loadTime: date,
});

/** The push messages of one service, each list with the oldest first. */
export class LocalPushMsgInfoStore extends JSONSerializableBean({
  lastModified: date,
  lastOpenAppTime: date,
  readPushMsgs: list(pushMessage),
  unReadPushMsgs: list(pushMessage),
}) {
  /** Puts messages where their read status says. One that is neither read nor unread leaves the store. */
  merge(messages: readonly UPushMessage[]): void {
    this.remove(messages);
    this.readPushMsgs.push(...messages.filter(({ readStauts }) => readStauts === ReadStatus.已读.code));
    this.unReadPushMsgs.push(...messages.filter(({ readStauts }) => readStauts === ReadStatus.未读.code));
    this.readPushMsgs.sort(byTime);
    this.unReadPushMsgs.sort(byTime);
  }

  /** The message that stands for the service in a list of services. */
  latest(): UPushMessage | undefined {
    return this.unReadPushMsgs.at(-1) ?? this.readPushMsgs.at(-1);
  }

  remove(messages: readonly UPushMessage[]): void {
    const ids = new Set(messages.map(({ pushId }) => pushId));
    const others = ({ pushId }: UPushMessage) => !ids.has(pushId);
    this.readPushMsgs = this.readPushMsgs.filter(others);
    this.unReadPushMsgs = this.unReadPushMsgs.filter(others);
  }
}

const byTime = (a: UPushMessage, b: UPushMessage) => DateUtil.compareTexts(a.pushTime, b.pushTime);

export const pushMsgStore = (city: string, serviceCode: string, userId: number | null) =>
  store(LocalPushMsgInfoStore, 'LocalPushMsgInfoStore').of({
    appSource: MobileConstants_.appName,
    city,
    type: serviceCode,
    userId: String(userId),
  });
