import { StoreServiceTypeEnum } from '../../_enum/StoreServiceEnum';
import type { AdviseComment } from '../AdviseComment';
import type { UadviseComment } from '../UadviseComment';

const reply = StoreServiceTypeEnum.意见回复.code;
const advice = StoreServiceTypeEnum.意见反馈.code;

/** A message of the toll-card consulting screen. It is kept on the phone and never travels. */
export class EtcBean {
  adviseId: number | null = null;
  adviseText: string | null = null;
  carNo: string | null = null;
  commentId: number | null = null;
  commentText: string | null = null;
  createTime: Date | null = null;
  lastModified: Date | null = null;
  orderNumber: string | null = null;
  pushMsg: string | null = null;
  status: number | null = null;
  type: string | null = null;

  constructor(values?: Partial<EtcBean>) {
    Object.assign(this, values);
  }

  static fromReply({ adviseId, commentText, operatTime, status }: AdviseComment) {
    return new EtcBean({ type: reply, adviseId, commentText, createTime: operatTime, status });
  }

  static fromAdvice({ adviseId, adviseText, adviseTime, status }: UadviseComment) {
    return new EtcBean({ type: advice, adviseId, adviseText, createTime: adviseTime, status });
  }

  /** An advice that the server has just taken: it answers the advice's id. */
  static fromSentAdvice(id: string, adviseText: string) {
    return new EtcBean({ type: advice, adviseId: Number(id), adviseText, createTime: new Date(), status: 0 });
  }
}
