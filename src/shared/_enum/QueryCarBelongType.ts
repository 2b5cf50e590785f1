import { codeTable } from './codeTable';

/** Which home regions of vehicles are asked for. */
export const QueryCarBelongType = codeTable((code: string) => ({ code }), {
  允许登记的车辆: ['0'],
  允许查询的车辆: ['1'],
});
