/*
 * Declares the one remote call that judges a pre-order by phone and plate and answers a single
 * record.
 */
import { PreordersQueryResponse } from './model/preorders/PreordersQueryResponse';
import { text } from './rpc/record';
import { method, service } from './rpc/service';

export const PreOrdersService = service('PreOrdersService', 'preorder', '2337E7A753938707C4D81271631DEBBD', {
  /** (phone, plate) */
  judgePreOrder: method([text, text], () => PreordersQueryResponse),
});
