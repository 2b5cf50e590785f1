import { date, nullableInt, record, text } from '../../rpc/record';

/** A pre-order of a device, found by its plate number. */
export class PreordersQueryResponse extends record(
  'com.kavru.mobile.shared.model.preorders.PreordersQueryResponse/2390243837',
  {
    /** Fen. */
    Preordermoney: nullableInt,
    ScheduleDueTime: text,
    city: text,
    hphm: text,
    lastModified: date,
    name: text,
    phone: text,
    province: text,
  },
) {}
