import { list, record } from '../rpc/record';
import { EtcBill } from './EtcBill';

/** The yearly bills of a toll card. */
export class EtcDetail extends record('com.kavru.mobile.shared.model.EtcDetail/629833165', {
  bills: list(() => EtcBill),
}) {
  constructor(values?: Partial<EtcDetail>) {
    super({ bills: [], ...values });
  }
}
