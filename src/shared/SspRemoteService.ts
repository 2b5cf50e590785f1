import { RoadDetail } from './model/RoadDetail';
import { RoadRequestData } from './model/RoadRequestData';
import { Ssprecord } from './model/ssp/Ssprecord';
import { bigDecimal, int, list, text } from './rpc/record';
import { method, service } from './rpc/service';

export const SspRemoteService = service('SspRemoteService', 'ssp', 'DFC77AE768A09A87971A1582358CAECD', {
  /** (request, region code) */
  getRoadDetails: method(
    [() => RoadRequestData, text],
    list(() => RoadDetail),
  ),
  /** (region code) */
  getSspRequestUrl: method([text], text),
  /** (user id, length of the wanted list, region code, phone) */
  getSsprecord: method(
    [bigDecimal, int, text, text],
    list(() => Ssprecord),
  ),
});
