import { record, text } from '../../rpc/record';

/** An entry of a picker's group: a car model, or a city. */
export class CarBrandDetailInfo extends record('com.kavru.mobile.shared.model.hljs.CarBrandDetailInfo/2157935596', {
  /** "-1" stands for "其他". */
  code: text,
  name: text,
  /** Code and name of the group. */
  parentCode: text,
  parentName: text,
}) {}
