import { codeTable } from '../_enum/codeTable';
import { record, text } from '../rpc/record';
import { DateUtil } from '../util/DateUtil';

const isEmptyOrDigits = (text: string | null) => /^\d*$/.test(text?.trim() ?? '');

/** The server leaves numbers out as null or as an empty text. A damaged one adds nothing to a sum either. */
export const numberOf = (digits: string | null) => (isEmptyOrDigits(digits) ? Number(digits) : 0);

/** The kinds of a violation record. */
export const WflxEnum = codeTable(
  (code: string) => ({ code }),
  {
    已处罚的违法事实: ['1'],
    非现场违法事实: ['2'],
    正在处理中: ['3'],
    本系统不支持确认解档: ['4'],
    非现场违法事实_罚金为零: ['5'],
  },
  (by) => {
    const fromCode = by('code');
    /** What follows a "_" only tells two kinds apart; users see them as one. */
    return { getTextByCode: (code: string | null) => fromCode(code)?.name.split('_')[0] ?? code };
  },
);

type Kind = Pick<TraffRecord, 'wflx'>;

export const isPenalised = ({ wflx }: Kind) => wflx === WflxEnum.已处罚的违法事实.code;
/** A camera knows the vehicle, not the driver. */
export const isCapture = ({ wflx }: Kind) =>
  wflx === WflxEnum.非现场违法事实.code || wflx === WflxEnum.非现场违法事实_罚金为零.code;

/** One traffic violation: a penalty decision or a camera capture. */
export class TraffRecord extends record('com.kavru.mobile.shared.model.TraffRecords$TraffRecord/2010268337', {
  /** The agency that handles the violation: its code, then its name. */
  cljg: text,
  cljgmc: text,
  /** When it was handled. */
  clsj: text,
  /** Goes back to the server with a payment, as it came. */
  custom: text,
  /** The licence's archive number. */
  dabh: text,
  /** The party held responsible. */
  dsr: text,
  /** The fine in fen. */
  fkje: text,
  /** The agency that found the violation: its code, whose first four characters are the area, then its name. */
  fxjg: text,
  fxjgmc: text,
  /** The plate number, then the plate type, a code of `Hpzl`. */
  hphm: text,
  hpzl: text,
  /** The number of the penalty decision. */
  jdsbh: text,
  jkfs: text,
  /** The licence number. */
  jszh: text,
  /** The business code to pay under, where it is not the usual one. */
  paytranscode: text,
  wfdd: text,
  /** The place. */
  wfdz: text,
  /** Points charged to the licence. */
  wfjfs: text,
  /** A code of `WflxEnum`. */
  wflx: text,
  /** yyyy-MM-dd HH:mm:ss */
  wfsj: text,
  /** What was done: its code, then its description. */
  wfxw: text,
  wfxwmc: text,
  /** The serial number of a camera capture; a penalty decision has none. */
  xh: text,
  xxly: text,
  /** The late fee in fen. */
  znj: text,
  /** The officer on duty. */
  zqmj: text,
}) {
  /** When the phone got it, yyyy-MM-dd. It doesn't travel. */
  day = DateUtil.today();

  /** Fine and late fee in fen. */
  payAmount(): number {
    return numberOf(this.fkje) + numberOf(this.znj);
  }

  /** The same for an order. Throws on a damaged amount: it must not pass for a smaller one, or for none. */
  orderAmount(): number {
    const amount = this.payAmount();
    if (isEmptyOrDigits(this.fkje) && isEmptyOrDigits(this.znj) && amount < 2 ** 31) return amount;
    throw new Error(`Not an amount: ${this.fkje}, ${this.znj}`);
  }
}
