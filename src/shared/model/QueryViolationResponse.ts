import { list, record } from '../rpc/record';
import { TraffRecord } from './TraffRecords';

/** The violations of a driving licence. */
export class QueryViolationResponse extends record('com.kavru.mobile.shared.model.QueryViolationResponse/866622458', {
  traffRecords: list(() => TraffRecord),
}) {
  /** All fines and late fees in fen. */
  total(): number {
    return (this.traffRecords ?? []).reduce((sum, row) => sum + row.payAmount(), 0);
  }
}
