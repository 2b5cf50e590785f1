import { codeTable } from '../../_enum/codeTable';
import { nullableInt, record, text } from '../../rpc/record';

/** How far an accident's case has come. */
export const AcStatus = codeTable(
  (code: string) => ({ code }),
  {
    未处理: ['00'],
    '下单成功，已进入系统，等待审核': ['10'],
    '照片审核通过，等待定责': ['20'],
    '照片审核不通过，等待补充': ['21'],
    '定责完毕：同责': ['31'],
    '定责完毕：甲方全责': ['32'],
    '定责完毕：乙方全责': ['33'],
    '定责完毕：甲主责': ['34'],
    '定责完毕：甲次责': ['35'],
    '关闭：正常流程定责处理完毕': ['40'],
    '关闭：数据不合要求，其他方式处理': ['41'],
  },
  (by) => ({ textByCode: by('code', 'name', () => '') }),
);

/** An accident of up to three parties whose responsibility is decided remotely. */
export class AcInfo extends record('com.kavru.mobile.shared.model.remoterespy.AcInfo/231937608', {
  /** The first two parties' codes of `AC_Responsibility`. */
  aC_Responsibility1: nullableInt,
  aC_Responsibility2: nullableInt,
  /** How many parties there are. */
  acCarNum: nullableInt,
  acId: text,
  acLat: text,
  /** A code of `AcStatus`. */
  acStatus: text,
  acTime: text,
  aclng: text,
  insurer1: text,
  insurer2: text,
  insurer3: text,
  uMobile1: text,
  uMobile2: text,
  uMobile3: text,
  uName1: text,
  uName2: text,
  uName3: text,
}) {}
