import { AddressLables } from './model/AddressLables';
import { AllRoadInfo, RoadEventInfo } from './model/AllRoadInfo';
import { CollectPointsRequest } from './model/cb/CollectPointsRequest';
import { JszInfo } from './model/JszInfo';
import { JszRequest } from './model/JszRequest';
import { JszResponse } from './model/JszResponse';
import { Address } from './model/map/Address';
import { MobilePayRequest } from './model/pay/MobilePayRequest';
import { QuerySurveilRequest } from './model/QuerySurveilRequest';
import { QuerySurveilResponseV2 } from './model/QuerySurveilResponseV2';
import { QueryViolationResponse } from './model/QueryViolationResponse';
import { TraffRecord } from './model/TraffRecords';
import { UUser } from './model/UUser';
import { UUserVehicleInfo } from './model/UUserVehicleInfo';
import { Vehicle } from './model/Vehicle';
import { Wfxw } from './model/Wfxw';
import { XxmfVideoInfo } from './model/XxmfVideoInfo';
import { hashMap, list, nullableBool, nullableInt, text } from './rpc/record';
import { method, nothing, service } from './rpc/service';

export const TraffRemoteService = service('TraffRemoteService', 'traff', 'AE7D48809F6A198AFEAB512CAC53451F', {
  /**
   * (licence number, archive number, plate, plate type, vehicle identification code) A licence is checked
   * with the first two, a vehicle with the other three, the rest null. Answers null when nothing speaks
   * against it, a text without "#" to show, or four fields joined by "#": "1" when the vehicle took part
   * this year, when it did, and the same for the licence.
   */
  XxmfCheckData: method([text, text, text, text, text], text),
  addUserVeh: method([() => QuerySurveilRequest], () => UUser),
  /** (licence number) */
  checkJszInfo: method([text], () => JszInfo),
  /** (vehicle id) */
  delUserVeh: method([nullableInt], () => UUser),
  /** (licence number, archive number, bank card number) True when the card may pay for the licence. */
  doBankCheck: method([text, text, text], nullableBool),
  /** Answers records joined by "@", their fields by "~". */
  getAddrssInfo: method([], text),
  /** (city name or region code) Answers like `getAddrssInfo`. */
  getAddrssInfoOfCity: method([text], text, 'getAddrssInfo'),
  /** (areas, name of the road line being recorded) Answers one snapshot for each area. */
  getAllRoadLineInfo: method(
    [list(() => Address), text],
    list(() => AllRoadInfo),
  ),
  /** (phone, plate) Sends an SMS code. */
  getCheckPhoneNoCode: method([text, text], nothing),
  /** (first four characters of the office code) Null when the city is not supported. */
  getCityName: method([text], text),
  getEventPointsAllTheDay: method(
    [() => CollectPointsRequest],
    list(() => RoadEventInfo),
  ),
  /** ("车管所-检测站" or "违法处理中心") */
  getExaminedAddr: method(
    [text],
    list(() => AddressLables),
  ),
  /** (plate, plate type, vehicle identification code) Answers the owner's phone. */
  getJGJPhoneno: method([text, text, text], text),
  getUserVehicleInfo: method(
    [text],
    list(() => UUserVehicleInfo),
  ),
  /** (phone, "REGISTER", "RETRIEVE", "CHECKPHONE", "MODIFYOLD" or "MODIFYNEW") An empty answer is a refusal. */
  getVerificationCode: method([text, text], text),
  getXxmfVideoInfo: method([], () => XxmfVideoInfo),
  /** (phone, "REGISTER" or "RETRIEVE") "0000" when the user's SMS has arrived. */
  getYMSmsUplinkByPhoneNo: method([text, text], text),
  queryJsz: method([() => JszRequest], () => JszResponse),
  /** (request, `JszInfoEffectivenessEnum` code) */
  queryJszByEffectiveness: method([() => JszRequest, text], () => JszResponse, 'queryJsz'),
  /** (request, business code of the payment) */
  queryJszWithPayTransCode: method([() => JszRequest, text], () => JszResponse),
  /** (number of the decision, last four characters of the licence number) */
  queryPunishBook: method([text, text], () => QueryViolationResponse),
  /** Answers "Typeno" and "Paytype" for the payment request. */
  queryTraffTypeNo: method([() => MobilePayRequest, () => TraffRecord], hashMap(text)),
  /** A vehicle without open fines fails with the code "L-TT01". */
  queryTraffsV2: method([() => QuerySurveilRequest], () => QuerySurveilResponseV2),
  queryVehicleInfo: method([() => QuerySurveilRequest], () => Vehicle),
  queryVehicleInfo2: method([() => QuerySurveilRequest], () => Vehicle),
  /** A licence without fines fails with the code "L-TT02". */
  queryViolation: method([() => JszRequest], () => QueryViolationResponse),
  /** (violation code) Null when there is none such. */
  queryWfdm: method([text], () => Wfxw),
});
