import { EtcQueryBillResp } from './model/EtcQueryBillResp';
import { EtcSummary } from './model/EtcSummary';
import { Knowledge } from './model/Knowledge';
import { bool, list, text } from './rpc/record';
import { always, method, service } from './rpc/service';

export const EtcRemoteService = service('EtcRemoteService', 'etc', 'A7CE7A8CB0E9E9E7FB8FB963BD6BA6DE', {
  /** Answers the outlets: district as type, name as problem, address and phone as answer. */
  getYywd: method(
    [],
    list(() => Knowledge),
  ),
  /** (plate, plate type, first registration "yyyy-MM-dd", captcha) */
  queryEtcInfo: method([text, text, text, text, always(bool, true)], () => EtcSummary),
  /** (plate, plate type, vehicle identification code) Null when the vehicle has no account. */
  queryVsEtcInfo: method([text, text, text], () => EtcQueryBillResp),
});
