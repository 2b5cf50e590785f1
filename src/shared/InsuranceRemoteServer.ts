import { Hpzl } from './_enum/Hpzl';
import { Activityinfo } from './model/insurance/Activityinfo';
import { CarInfo } from './model/insurance/CarInfo';
import { InsuranceStoreBean } from './model/insurance/InsuranceStoreBean';
import { InsureChat } from './model/insurance/InsureChat';
import { InsurePriceResp } from './model/insurance/InsurePriceResp';
import { Insureuser } from './model/insurance/Insureuser';
import { MediaInfo } from './model/insurance/MediaInfo';
import { UserInfo } from './model/insurance/UserInfo';
import { bool, date, double, int, list, nullableBool, nullableDouble, nullableInt, text } from './rpc/record';
import { always, method, nothing, service } from './rpc/service';

export const InsuranceRemoteServer = service('InsuranceRemoteServer', 'insurance', 'C6BF79126EE397C7CA174578AC37D199', {
  /** (plate of a small car) */
  QueryCarInfo: method([text, always(text, Hpzl.小型汽车.code)], () => CarInfo),
  /** (user, manager id, true to bind and false to unbind) */
  bindInsure: method([() => UserInfo, nullableInt, bool], nothing),
  getActivityinfoDetail: method([nullableInt], () => Activityinfo),
  /** (user id, manager id, update time of the newest chat held or null for all) */
  getInsureChats: method(
    [int, int, text],
    list(() => InsureChat),
  ),
  getInsurePriceInfo: method(
    [int],
    list(() => InsurePriceResp),
  ),
  /** (user id, manager ids or null, phone or null, longitude and latitude (0 and 0 without a position)) */
  getInsureUserByInsureidOrPhoneNo: method(
    [nullableInt, list(nullableInt), text, double, double],
    list(() => Insureuser),
  ),
  /** Answers the user's own manager or null. */
  getInsureUserInfo: method([nullableInt], () => Insureuser),
  /** (user id, address, longitude, latitude) */
  getInsureUserList: method(
    [nullableInt, text, nullableDouble, nullableDouble],
    list(() => Insureuser),
  ),
  getNoReadChatInfo: method(
    [nullableInt],
    list(() => InsureChat),
  ),
  /** (user id, time of the newest item held or null, manager id, the same time again) */
  getStoreServiceList: method(
    [nullableInt, date, nullableInt, date],
    list(() => InsuranceStoreBean),
  ),
  isContainEmoji: method([text], nullableBool),
  /** (plate, owner's name, user id, manager id, `ChatType` code, `UserSex` code, address) */
  sendInsurePriceRequest: method([text, text, int, int, text, text, text], nothing),
  /** (user id, manager id, text, picture's format, picture in Base64) Either the text or the last two are null. */
  sendMessage: method([int, int, text, () => MediaInfo, text], nothing),
});
