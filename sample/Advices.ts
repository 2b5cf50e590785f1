/*
 * Answers users' questions from a fixed list and keeps both in memory. add stores a question
 * together with its reply, but the question's status stays 0 until repliesTo hands the reply out
 * and copies its status. of and repliesTo return the stored objects themselves, so that change
 * also shows in advices returned earlier.
 */
import { MobileConstants_ } from '../src/settings';
import { ServiceInfo } from '../src/shared/_enum/ServiceInfo';
import { AdviseComment } from '../src/shared/model/AdviseComment';
import { UadviseComment } from '../src/shared/model/UadviseComment';
import { daysAgo, timeText } from './time';

/**
 * The first pattern that matches wins, so a question with both 罚款 and 照片 gets the answer about
 * fines. Without a match the usual one is given.
 */
const answers: [about: RegExp, answer: string][] = [
  [/罚款|缴款|缴费|付款/, '您好，200元以下的罚款可以在“违法查询”中选择该笔记录后办理，缴款成功后即时解除。'],
  [/照片|申诉|复核|异议/, '您好，对记录有异议的，请携带行驶证到采集机关申请复核。复核期间不产生滞纳金。'],
  [/限行|尾号|大桥/, '您好，当日限行的尾号和时段可以在“限行管制”的“路桥限行”中查询。'],
  [/驾驶证|换证|清分/, '您好，驾驶证有效期满前九十日内可以申请换领，请先在指定医院完成体检。'],
];
const usual = '您好，您的问题已经收到。工作人员核实后会在一个工作日内回复您，感谢您的支持。';

interface Entry {
  readonly advice: UadviseComment;
  readonly reply: AdviseComment;
}

/** What users ask the service desks. The desk has its answer ready when the app asks for it. */
export class Advices {
  private readonly entries: Entry[] = [];

  constructor(firstUserId: number | null) {
    this.add(firstUserId, ServiceInfo.车辆违章.code, '照片里的车不是我的，怎么申诉？', daysAgo(9, '10:02'));
    this.add(firstUserId, ServiceInfo.驾驶证.code, '驾驶证快到期了，现在能换吗？', daysAgo(30, '15:40'));
  }

  add(userId: number | null, serviceType: string | null, text: string | null, adviseTime = new Date()) {
    // Ids count up from 7001 by the number of entries, so they stay unique only as long as no
    // entry is removed.
    const adviseId = 7001 + this.entries.length;
    const adviseText = text ?? '';
    const commentText = answers.find(([about]) => about.test(adviseText))?.[1] ?? usual;
    const advice = { adviseId, userId, serviceType, adviseText, adviseTime, source: MobileConstants_.appName };
    // The reply is dated one second after its question.
    const operatTime = new Date(adviseTime.getTime() + 1000);
    this.entries.push({
      advice: new UadviseComment({ ...advice, showStatus: 1, status: 0 }),
      reply: new AdviseComment({
        adviseId,
        commentId: adviseId + 1000,
        commentText,
        operatTime,
        showStatus: 1,
        status: 2,
        username: '在线客服',
      }),
    });
    return String(adviseId);
  }

  /** Those that were written after the given time. */
  of(userId: number | null, serviceType: string | null, since: string | null) {
    // The times are compared as text, so since has to be written as timeText writes it. An advice
    // of exactly that time is left out.
    return this.entries
      .map(({ advice }) => advice)
      .filter((advice) => advice.userId === userId && advice.serviceType === serviceType)
      .filter(({ adviseTime }) => !since || timeText(adviseTime!) > since);
  }

  repliesTo(adviseIds: readonly (number | null)[]) {
    const answered = this.entries.filter(({ advice }) => adviseIds.includes(advice.adviseId));
    for (const { advice, reply } of answered) advice.status = reply.status;
    return answered.map(({ reply }) => reply);
  }
}
