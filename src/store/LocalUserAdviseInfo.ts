import { MobileConstants_ } from '../settings';
import { AdviseComment } from '../shared/model/AdviseComment';
import { UadviseComment } from '../shared/model/UadviseComment';
import { codec, date, int, list, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { standingAlone } from './standingAlone';
import { store } from './store';

const advice = codec(UadviseComment, {
  adviseId: int,
  showStatus: int,
  status: int,
  userId: int,
  adviseIds: string,
  adviseText: string,
  serviceType: string,
  source: string,
  adviseTime: date,
});

const reply = codec(AdviseComment, {
  adviseId: int,
  commentId: int,
  showStatus: int,
  status: int,
  commentText: string,
  username: string,
  operatTime: date,
});

/** What the user asked the desk of one service, and the replies. */
export class LocalUserAdviseInfo extends JSONSerializableBean({
  userid: int,
  adviseText: string,
  replyAdviseComments: list(reply),
  /** Those that the server hasn't numbered yet. */
  localUadviseComments: list(advice),
  sendAdviseComments: list(advice),
}) {
  /** The advices that may still get a reply. */
  getPendingSentAdvices(): UadviseComment[] {
    return this.sendAdviseComments.filter(({ status }) => status !== 2);
  }
}

export const adviseStore = store(LocalUserAdviseInfo, 'LocalUserAdviseInfo');

const serviceStore = (serviceCode: string, userId: number | null) =>
  adviseStore.of({ appSource: MobileConstants_.appName, type: serviceCode, userId: String(userId) });
const adviceStore = ({ userId, adviseId }: UadviseComment) => store(advice, `${userId}${adviseId}`);
const replyStore = ({ adviseId, commentId }: AdviseComment) => store(reply, `${adviseId}${commentId}`);

const isSentAdvice = ({ userId, adviseId }: UadviseComment) => userId !== null && adviseId !== null;
const isSentReply = ({ adviseId, commentId }: AdviseComment) => adviseId !== null && commentId !== null;

export function loadUserAdviseInfo(serviceCode: string, userId: number | null): LocalUserAdviseInfo | null {
  return serviceStore(serviceCode, userId).loadLong((record) => {
    record.sendAdviseComments = record.sendAdviseComments
      .filter(isSentAdvice)
      .flatMap((sent) => standingAlone(sent, adviceStore(sent), 'userId', 'adviseId') ?? []);
    record.replyAdviseComments = record.replyAdviseComments
      .filter(isSentReply)
      .flatMap((sent) => standingAlone(sent, replyStore(sent), 'adviseId', 'commentId') ?? []);
  });
}

export function saveUserAdviseInfo(record: LocalUserAdviseInfo, serviceCode: string, userId: number | null): boolean {
  return serviceStore(serviceCode, userId).saveLong(
    record,
    () =>
      record.sendAdviseComments.filter(isSentAdvice).every((sent) => adviceStore(sent).save(sent)) &&
      record.replyAdviseComments.filter(isSentReply).every((sent) => replyStore(sent).save(sent)),
  );
}
