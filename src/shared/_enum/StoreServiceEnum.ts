import { codeTable } from './codeTable';

/** The kinds of items in the list of an insurance shop. */
export const StoreServiceTypeEnum = codeTable((code: string) => ({ code }), {
  车险报价: ['AutoInsurance'],
  优惠活动: ['Preferential'],
  意见反馈: ['UadviseComment'],
  意见回复: ['AdviseComment'],
});
