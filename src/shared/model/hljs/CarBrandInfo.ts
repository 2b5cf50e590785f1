import { list, record, text } from '../../rpc/record';
import { CarBrandDetailInfo } from './CarBrandDetailInfo';

/** A group of a picker: a brand and its models, or a province and its cities. */
export class CarBrandInfo extends record('com.kavru.mobile.shared.model.hljs.CarBrandInfo/2671262650', {
  code: text,
  details: list(() => CarBrandDetailInfo),
  name: text,
}) {}
