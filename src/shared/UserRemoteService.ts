import { MobileConstants_ } from '../settings';
import { AdviseComment } from './model/AdviseComment';
import { AllServiceInfosByServiceType } from './model/AllServiceInfosByServiceType';
import { AppService } from './model/AppService';
import { Dictionary } from './model/Dictionary';
import { EventPointComment } from './model/EventPointComment';
import { MultipleChoiceQuestion } from './model/MultipleChoiceQuestion';
import { NewServiceInfoResponse } from './model/NewServiceInfoResponse';
import { UadviseComment } from './model/UadviseComment';
import { UCardInfo } from './model/UCardInfo';
import { UPushMessage } from './model/UPushMessage';
import { UUser } from './model/UUser';
import { UUserPushType } from './model/UUserPushType';
import { WeiXinLoginResponse } from './model/weixin/WeiXinLoginResponse';
import { bool, date, hashMap, int, list, nullableBool, nullableInt, nullableLong, text } from './rpc/record';
import { always, method, nothing, service } from './rpc/service';
import { VOlinePay } from './VOlinePay';

const appName = always(text, MobileConstants_.appName);

/** Passwords travel as their MD5 in upper-case hexadecimal, pictures as Base64 text, user ids as decimal text. */
export const UserRemoteService = service('UserRemoteService', 'user', '9169A61D4E765DCC6FCE7ABF2D5687D1', {
  /** Answers the event's new share count. */
  addXclkShareSum: method([text], nullableLong),
  /** (event id, device uuid) */
  addZanValue: method([text, text], nullableBool),
  /** (advice, category) */
  advise: method([text, text], nothing),
  /** (question, service code) Answers the new advice's id. */
  adviseService: method([text, always(text, '服务咨询'), text], text, 'advise'),
  /** (user id, password) */
  cancelAccount: method([text, text], nothing),
  /** (phone, SMS code) */
  checkCode: method([text, text], nothing),
  /** (phone, SMS code) Answers the phone when it has an account, else another text. */
  checkCodeOfAccount: method([text, text, always(text, 'CHECKPHONE')], text, 'checkCode'),
  /** Answers null when nobody is logged in. */
  current: method([], () => UUser),
  /** (phone) */
  delJSZ: method([text], () => UUser),
  /** (user id, order number) */
  delUserBusinessRecord: method([text, text], nothing),
  /** ([the open services' codes to "1", the request by the keys of `ServiceInfoRequestEnum`]) */
  getAllServiceInfosByServiceTypeV3: method([list(hashMap(text))], () => AllServiceInfosByServiceType),
  /** (city name, or null for the server's default city) */
  getAppServices: method(
    [text],
    list(() => AppService),
  ),
  /** (`QueryCarBelongType` code) Answers plate prefixes: the province's character and the city's letter. */
  getCarBelong: method([text], list(text)),
  getChoiceQuestions: method(
    [],
    list(() => MultipleChoiceQuestion),
  ),
  getCitys: method(
    [],
    list(() => Dictionary),
  ),
  /** Answers the replies to the given questions; not called with an empty list. */
  getComments1: method(
    [list(() => UadviseComment), appName],
    list(() => AdviseComment),
  ),
  /** Answers "yyyy-MM-dd". */
  getCurrentDate: method([], text),
  /** Answers "yyyy-MM-dd HH:mm:ss". */
  getCurrentTime: method([], text),
  /** (messages held, page size (0 and 0 for all), `ReadStatus` code, push group (-1 for all)) */
  getPushMessage: method(
    [nullableInt, nullableInt, nullableInt, nullableInt],
    list(() => UPushMessage),
  ),
  /** (`ReadStatus` code, push group, creation time of the newest message held or null) */
  getNewPushMessages: method(
    [always(nullableInt, -1), always(nullableInt, -1), nullableInt, nullableInt, date],
    list(() => UPushMessage),
    'getPushMessage',
  ),
  /** (as for `getAllServiceInfosByServiceTypeV3`) Answers one map: city to service code to news. */
  getServiceInfosV3: method([list(hashMap(text))], list(hashMap(hashMap(() => NewServiceInfoResponse)))),
  /** (service code, time after which questions are wanted) */
  getUadviseComments: method(
    [appName, text, date],
    list(() => UadviseComment),
  ),
  /** (number of records held) Answers the next ten. */
  getUserBusiness: method(
    [nullableInt, always(nullableInt, 10)],
    list(() => VOlinePay),
  ),
  getUserCardInfo: method(
    [text],
    list(() => UCardInfo),
  ),
  getUserHeadImage: method([text], text),
  /** ("yyyy-MM-dd", city name) */
  getVehicleLimitLine2: method([text, text], list(text)),
  /** True when today's road videos are paid for. */
  getVideoExp: method([text], nullableBool),
  /** (authorization code, `WeiXinLoginType` code) */
  getWeiXinAccessToken: method([text, int], () => WeiXinLoginResponse),
  /** (event id, page from 0, ten comments each) */
  getXclkComment: method(
    [text, int],
    list(() => EventPointComment),
  ),
  getXclkCommentCount: method([text], nullableLong),
  getXclkShareSum: method([text], nullableLong),
  /** (event id, device uuid) True when this device likes the event. */
  getZanState: method([text, text], nullableBool),
  getZanValue: method([text], nullableInt),
  isContainEmoji: method([text], nullableBool),
  /** (phone, password, login key of a user just registered or null) */
  login: method([text, text, text], () => UUser),
  /** (phone, login channel) */
  loginByChannel: method([text, always(text, null), always(text, null), text], () => UUser, 'login'),
  /** (phone, licence number, archive number) Anything but "0000" is a refusal. */
  modifyJSZAndDABM: method([text, text, text], text),
  /** (user id, old phone, new phone, SMS code sent to the new phone) */
  modifyPhoneNo: method([text, text, text, text], () => UUser),
  /** (phone, old password, new password) */
  modifyPw: method([text, text, text], nothing),
  modifyUserCity: method([text], text),
  modifyUserJszStatus: method([text], nothing),
  /** (user id, nickname) */
  modifyUserName: method([text, text], nothing),
  /** (user id, picture) */
  modifyUserPic: method([text, text], text),
  /** (subscriptions, plate of the vehicle that they are about or null) */
  modifyUserPush: method([list(() => UUserPushType), text], () => UUser),
  /** (`ExpType` name) Answers the points left, negative when they don't suffice. */
  newExp: method([text, always(text, null)], nullableInt),
  queryXxmfStudyState: method([text], text),
  /** (phone, password, access token of the chat app or null, login channel or null) */
  register: method([text, text, always(text, null), text, text], () => UUser),
  /** (phone, new password, SMS code) */
  resetpw: method([text, text, text], () => UUser),
  /** (identity card number, bank card number without blanks) */
  saveUesrCardInfo: method([text, text], () => UCardInfo),
  saveXclkComment: method([() => EventPointComment], () => EventPointComment),
  unLogin: method([], nothing),
  /** (user id, licence number) */
  unbundlingJszhm: method([text, text], () => UUser),
  /** (push ids, `ReadStatus` code) */
  updateMessageReadStatus: method([list(text), int], nothing),
  updateVideoExp: method([text], nothing),
  updateXxmfStudyState: method([text, always(text, '0'), appName], nothing),
  /** (access token of the chat app, login channel, user id) */
  uploadUserLoginExtendInfo: method([text, text, nullableInt, always(bool, false)], () => UUser),
  /** (licence number, bank card number, name, archive number) */
  userAuthenticate: method([text, text, text, text], () => UUser),
  /** (user id, order numbers) */
  userdelbusinesslist: method([text, list(text)], nothing),
  /** (bank card ids) */
  userdelcardinfolist: method([list(nullableInt)], () => UUser),
});
