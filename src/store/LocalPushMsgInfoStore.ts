import { MobileConstants_ } from '../settings';
import { ReadStatus, UPushMessage } from '../shared/model/UPushMessage';
import { DateUtil } from '../shared/util/DateUtil';
import { codec, date, int, list, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { itemNames } from './MyJSONSerializable';
import { store } from './store';
import { webStorage } from './webStorage';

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

/** Of each list. Without a limit they fill the phone in a few years, and every start reads them all. */
const mostMessages = 200;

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
    const withStatus = (status: { readonly code: number }) =>
      messages.filter(({ readStauts }) => readStauts === status.code);
    this.readPushMsgs = newest([...this.readPushMsgs, ...withStatus(ReadStatus.已读)]);
    this.unReadPushMsgs = newest([...this.unReadPushMsgs, ...withStatus(ReadStatus.未读)]);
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

const newest = (messages: UPushMessage[]) =>
  messages.sort((a, b) => DateUtil.compareTexts(a.pushTime, b.pushTime)).slice(-mostMessages);

const recordName = 'LocalPushMsgInfoStore';
const allStores = store(LocalPushMsgInfoStore, recordName);

export const pushMsgStore = (city: string, serviceCode: string, userId: number | null) =>
  allStores.of({
    appSource: MobileConstants_.appName,
    city,
    type: serviceCode,
    userId: String(userId),
  });

/** A shorter text holds a start up too little to be worth it: the next message shortens it. */
const longestText = 200_000;

/** Shortens what earlier versions let grow, for all users and cities. Unpacking one may take a while: each waits. */
export async function shortenPushMsgStores(idle: () => Promise<unknown>): Promise<void> {
  const items = webStorage('localStorage');
  if (!items) return;
  for (const name of itemNames(items, `${recordName}.`)) {
    if ((items.getItem(name)?.length ?? 0) < longestText) continue;
    await idle();
    const kept = allStores.of(JSON.parse(name.slice(recordName.length + 1)));
    const record = kept.loadLong();
    if (!record) continue;
    record.merge([]);
    kept.saveLong(record);
  }
}
