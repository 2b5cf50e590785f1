import { HljsType } from './_enum/MyEnum';
import { HljsInsurance } from './model/HljsInsurance';
import { HljsRegisterData } from './model/HljsRegisterData';
import { AzRetInfo } from './model/hljs/AzRetInfo';
import { MvrInstallPoint } from './model/hljs/MvrInstallPoint';
import { MvrUserScore } from './model/hljs/MvrUserScore';
import { OrderDetail } from './model/hljs/OrderDetail';
import { UnbundResp } from './model/hljs/UnbundResp';
import { HsjLastPointInfo } from './model/wzcx/HsjLastPointInfo';
import { HsjLastPointResp } from './model/wzcx/HsjLastPointResp';
import { hashMap, int, list, nullableInt, nullableLong, text } from './rpc/record';
import { always, method, nothing, service } from './rpc/service';

export const HljsRemoteService = service('HljsRemoteService', 'hljs', '7A88E3930167FC69661D3F4A50F55E50', {
  /** (activation codes of the user's orders, each to the user's id) */
  HljsCheckUnbunding: method([hashMap(nullableLong), always(int, HljsType.查询.code)], () => UnbundResp),
  /** (user id, activation code) */
  HljsUnbunding: method([text, text, always(int, HljsType.解绑.code)], () => UnbundResp),
  /** (user id, plate, plate type) */
  HljsUnbundingNewV2: method([text, text, text, always(int, HljsType.解绑V2.code)], () => UnbundResp),
  /** (order number, score, comment) */
  UploadHljsComment: method([text, nullableInt, text], nothing),
  /** (outlet code) */
  getAInstallPoint: method([text], () => MvrInstallPoint),
  /** (user id, order number) */
  getActiveCode: method([text, text], text),
  /** (city name) */
  getMvrInstallPoints: method(
    [text],
    list(() => MvrInstallPoint),
  ),
  /** (order number) */
  getHljsComment: method([text], () => MvrUserScore),
  getHljsInsurances: method(
    [always(text, 'insurer')],
    list(() => HljsInsurance),
  ),
  /** A user without saved data gets the code "L-C14". */
  getHljsRegisterData: method([text], () => HljsRegisterData),
  /** (user id, activation code) "0000" when activated. */
  hsjActiveV2: method([text, text], text),
  /** (vehicle number, plate, plate type, start and end "yyyyMMddHHmm") */
  hsjGetPoints: method(
    [text, text, text, text, text],
    list(() => HsjLastPointInfo),
  ),
  /** (vehicle number, plate, plate type) */
  hsjLastPoint: method([text, text, text], () => HsjLastPointResp),
  /** (user id, phone) */
  listHljsOrder: method(
    [nullableInt, text],
    list(() => OrderDetail),
  ),
  /** (outlet code) */
  loadAzdInfo: method([text], () => AzRetInfo),
  /**
   * (order reference, user id, owner's name; second driver's name and phone; insurer's code and name;
   * second driver's licence and archive number; owner's licence and archive number; user's phone; three
   * texts that no screen fills)
   */
  registerMvr: method(
    [text, text, text, text, text, text, text, text, text, text, text, text, text, text, text],
    nothing,
  ),
  /** (user id, order number, car brand code or null, car model code or null, outlet code) */
  sumitAzdInfo: method([always(text, '01'), nullableInt, text, text, text, text], nothing),
});
