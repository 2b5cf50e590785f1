import { nullableInt, record, text } from '../rpc/record';

/** An insurer that a party of an accident can choose. */
export class InsuranceCompany extends record('com.kavru.mobile.shared.model.InsuranceCompany/1793758206', {
  id: nullableInt,
  name: text,
  unread3: nullableInt,
}) {}
