/*
 * Declares the one remote call that looks up claim details; its four arguments share the type
 * `text`, so their types can't reveal a swapped order.
 */
import { ClaimDetail } from './model/ClaimDetail';
import { list, text } from './rpc/record';
import { method, service } from './rpc/service';

export const FastClaimRemoteService = service(
  'FastClaimRemoteService',
  'fastclaim',
  'F59F08E0406EDB79F9501A199F9E0F2A',
  {
    /** (phone, plate, kind of claim point, region code) */
    getClaimDetailList: method(
      [text, text, text, text],
      list(() => ClaimDetail),
    ),
  },
);
