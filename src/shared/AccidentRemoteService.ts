/*
 * Declares the accident service's one remote call: a region code goes in, a list of insurance
 * companies comes back.
 */
import { InsuranceCompany } from './model/InsuranceCompany';
import { list, text } from './rpc/record';
import { method, service } from './rpc/service';

export const AccidentRemoteService = service('AccidentRemoteService', 'accident', '583896F0C0DBEA5D8BD61452FB052950', {
  /** (region code) */
  getInsuranceCompany: method(
    [text],
    list(() => InsuranceCompany),
  ),
});
