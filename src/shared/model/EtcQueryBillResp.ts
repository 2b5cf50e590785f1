/*
 * Pairs two nested records whose amounts are all fen, so they add up without conversion.
 */
import { record } from '../rpc/record';
import { EtcDetail } from './EtcDetail';
import { EtcSummary } from './EtcSummary';

/** A toll card's account and bills. */
export class EtcQueryBillResp extends record('com.kavru.mobile.shared.model.EtcQueryBillResp/503150206', {
  detail: () => EtcDetail,
  summary: () => EtcSummary,
}) {}
