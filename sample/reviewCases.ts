import { RemindEnum } from '../src/shared/_enum/RemindEnum';
import { ReadStatus, UPushMessage } from '../src/shared/model/UPushMessage';
import { type AccidentCase, decisions } from './data/cases';
import { timeText } from './time';
import type { Account } from './world';

const [passed, refused] = [1, 2];

/**
 * The police's next step in each case for which the user has sent photos: they refuse two photos once, accept the
 * new ones, and decide. They take it when the phone asks for their messages, so nobody has to wait or to hurry.
 */
export function reviewCases(cases: readonly AccidentCase[], account: Account): void {
  for (const one of cases.filter(({ userId, isInReview }) => isInReview && userId === account.user.userId)) {
    const text = nextStep(one);
    if (text) tell(account, text, `acid=${one.info.acId}&acstatus=${one.info.acStatus}`);
  }
}

/** Gives what the user is told. */
function nextStep({ info, photos }: AccidentCase): string | undefined {
  if (info.acStatus === '10' && !photos.some(({ isVerfiyPass }) => isVerfiyPass === passed)) {
    for (const photo of photos) photo.isVerfiyPass = [2, 3].includes(photo.markLabel!) ? refused : passed;
    info.acStatus = '21';
    return `事故${info.acId}的照片中有两张不够清晰，请重新拍摄后补充上传。`;
  }
  if (info.acStatus === '10') {
    info.acStatus = '20';
    return `事故${info.acId}的照片已审核通过，请将车辆移到安全地点，等待定责。`;
  }
  if (info.acStatus !== '20') return undefined;
  // They take the reporting party's word.
  const [state, own, other] = decisions.find(([, { code }]) => code === info.aC_Responsibility1) ?? decisions[0];
  info.aC_Responsibility1 = own.code;
  info.acStatus = state;
  info.aC_Responsibility2 = other.code;
  return `事故${info.acId}已定责：甲方${own.name}，乙方${other.name}。`;
}

function tell({ messages }: Account, text: string, pushParms: string): void {
  const { groupId } = RemindEnum.快撤快赔;
  // A phone asks for what came after its last message, by the second.
  const times = messages
    .filter((sent) => sent.groupId === groupId)
    .map(({ pushTime }) => Date.parse(`${pushTime}+08:00`));
  const time = new Date(Math.max(Date.now(), ...times.map((sent) => sent + 1000)));
  messages.unshift(
    new UPushMessage({
      pushId: 1 + Math.max(9500, ...messages.map(({ pushId }) => pushId!)),
      groupId,
      pushTypeId: 'YCDZ_ZT',
      pushTime: timeText(time),
      titleTemplate: '快撤快赔进度',
      previewTemplate: text,
      contentTemplate: text,
      pushMessage: text,
      pushParms,
      readStauts: ReadStatus.未读.code,
      errCode: '0',
    }),
  );
}
