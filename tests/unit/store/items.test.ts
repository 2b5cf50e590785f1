/*
 * Guards the storage keys and JSON texts of the app's stores, character by character. A case puts
 * literal items into a stubbed storage, loads a record through the production code, empties the
 * storage, saves the record and expects the same keys and texts again. A changed key therefore
 * fails at the load, and a changed field, order or number format fails at the final comparison.
 * One helper serves stores with a single item under a single key; the other takes a load and a
 * save function, for records that are spread over several items or have functions of their own.
 * The last test only saves.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { carAndJszStore } from '../../../src/store/CarAndJszInfo';
import { cardnoStore } from '../../../src/store/CardnoSummary';
import { fastClaimStore } from '../../../src/store/FastClaimAddressInfos';
import { loadInspectionSites, saveInspectionSites } from '../../../src/store/InspectionSiteInfo';
import { jszInputStore } from '../../../src/store/JszInputSummary';
import { jszSummaryStore } from '../../../src/store/JszSummary';
import { limitStore } from '../../../src/store/LimitInfos';
import { limitRemindStore } from '../../../src/store/LimitRemindInfo';
import { appServiceStore } from '../../../src/store/LocalAppService';
import { citysStore } from '../../../src/store/LocalCitys';
import { loadLocalEtcInfos, saveLocalEtcInfos } from '../../../src/store/LocalETCInfos';
import { handedOrdersStore } from '../../../src/store/LocalHandedOrders';
import { loadInsuranceStoreInfos, saveInsuranceStoreInfos } from '../../../src/store/LocalInsuranceStoreInfos';
import { insureMessageStore } from '../../../src/store/LocalInsureMessageInfo';
import { priceHistoryStore } from '../../../src/store/LocalInsurePriceHistoryInfo';
import { loadInsureusers, saveInsureusers } from '../../../src/store/LocalInsureusers';
import { loadInstallPoints, saveInstallPoints } from '../../../src/store/LocalMvrInstallPointInfo';
import { newServiceStore } from '../../../src/store/LocalNewServiceInfo';
import { newsStore } from '../../../src/store/LocalNewsInfo';
import { pushMsgStore } from '../../../src/store/LocalPushMsgInfoStore';
import { remindServiceStore } from '../../../src/store/LocalRemindServiceInfo';
import { loadServingStore, saveServingStore } from '../../../src/store/LocalServingStore';
import { loadSsprecords, saveSsprecords } from '../../../src/store/LocalSsprecordInfo';
import {
  adviseStore,
  LocalUserAdviseInfo,
  loadUserAdviseInfo,
  saveUserAdviseInfo,
} from '../../../src/store/LocalUserAdviseInfo';
import { gjhfStore } from '../../../src/store/LocalUserGjhfInfo';
import { userInfoStore } from '../../../src/store/LocalUserInfo';
import { wzcxStore } from '../../../src/store/LocalUserWzcxInfo';
import { lastQueryStore } from '../../../src/store/lastQueryStore';
import { mvrEventStore } from '../../../src/store/MvrEventPointInfo';
import { startUpStore } from '../../../src/store/MvrStartUpLocationInfos';
import { openCaseStore } from '../../../src/store/openCaseStore';
import { preordersStore } from '../../../src/store/preordersStore';
import { roadInfoStore } from '../../../src/store/roadInfoStore';
import type { Store } from '../../../src/store/store';
import { traffSummaryStore } from '../../../src/store/TraffSummary';
import { webVersionStore } from '../../../src/store/WebVersion';
import { recordingStore, videoStore } from '../../../src/store/XcjlStoreDate';
import { stubStorage } from '../../support/memoryStorage';

// Phones in use hold these items: neither a name nor a text may ever come out differently.
const now = '"lastModified":"1418868000000"';

/**
 * Values mostly differ from field to field, with letters for texts and small numbers for the
 * others, so a value that lands in the wrong field changes the text and fails the case.
 */
const pushMessage =
  '{"groupId":0,"pushId":1,"readStauts":0,"userId":3,"contentTemplate":"e","errCode":"f","errMsg":"g",' +
  '"previewTemplate":"h","pushMessage":"i","pushParms":"j","pushPlatformId":"k","pushTime":"l","pushTypeId":"m",' +
  '"titleTemplate":"n","loadTime":"14"}';
/**
 * Used twice for the same id: inside the list of the consulting record and as the text of the item
 * named by that id, since both places hold a full copy.
 */
const message = (id: string) => `{"content":"a","id":"${id}","title":"c","createTime":"3","lastOpenAppTime":"4"}`;
/**
 * User 1 and advice 23 are run together into the item name `123.{}` in the case of advices and
 * replies.
 */
const advice =
  '{"adviseId":23,"showStatus":0,"status":0,"userId":1,"adviseIds":"e","adviseText":"f","serviceType":"g",' +
  '"source":"h","adviseTime":"8"}';
/**
 * Advice 7 and comment 12 give the item name `712.{}`, here with the advice's number in front.
 */
const reply =
  '{"adviseId":7,"commentId":12,"showStatus":0,"status":0,"commentText":"e","username":"f","operatTime":"6"}';
/**
 * Serves two stores, once as a list element and once as a single nested object.
 */
const mirrorPoint =
  '{"maplat":1.5,"maplng":2.5,"gpslat":3.5,"gpslng":4.5,"address":"e","mapPicUrl":"f","carNo":"g",' +
  '"collecttime":"h","summary":"i"}';
/**
 * The id 42 is also the name of the recording's own item, `42.{}`.
 */
const recording =
  '{"id":42,"sourceType":0,"status":0,"carNo":"d","carType":"e","encryptId":"f","imei":"g","localSourcePath":"h",' +
  '"ptc":"i","sourcePath":"j","uploadTime":"k"}';
const video =
  '{"id":43,"sourceType":0,"status":0,"carNo":"d","carType":"e","downloadStatus":"f","encryptId":"g","imei":"h",' +
  '"localSourcePath":"i","picDownloadStatus":"j","picturePath":"k","picturePhonePath":"l","ptc":"m",' +
  '"sourcePath":"n","uploadTime":"o"}';
/**
 * Times such as `lastModified` are texts of digits, while the three uids at the front are bare
 * numbers.
 */
const chat =
  '{"fromUid":1,"insureUid":2,"toUid":3,"carNo":"d","carOwner":"e","carOwnersex":"f","chattype":"0","contents":"h",' +
  '"createtime":"i","format":"j","id":"k","isStartClient":"l","isValid":"m","items":"n","mark":"o","mediaInfo":"p",' +
  '"totalMoney":"q","updateTime":"r","lastModified":"18","lastOpenAppTime":"19"}';
/**
 * The type isn't only a field: together with the id it names the item that holds the quote or the
 * promotion, as in `11_5Preferential`.
 */
const storeItem = (id: string, type: string) =>
  `{"address":"a","displayName":"b","id":"${id}","orgName":"d","type":"${type}","createTime":"5","lastModified":"6",` +
  '"lastOpenAppTime":"7"}';

const storage = stubStorage();

beforeEach(() => {
  storage.clear();
  // The same instant as in `now`. Some saves are given only a list, such as the one for
  // installation points, so the time they write has to come from the clock; with a running clock
  // it would differ from the literal. It also keeps items that expire fresh.
  vi.useFakeTimers({ now: 1418868000000 });
});

/** What is read from the items and written to an empty phone has to give the same items again. */
function keeps<T>(name: string, load: () => T | null, save: (record: T) => unknown, items: Record<string, string>) {
  test(name, () => {
    for (const [key, text] of Object.entries(items)) storage.setItem(key, text);
    const record = load();
    expect(record, 'The phone looks for it under another name').not.toBeNull();
    // Without this the original items would still be there, and the comparison would pass even if
    // the save wrote nothing.
    storage.clear();
    save(record!);
    // Compares the whole storage, so an item too many fails as well as one too few. The order of
    // the items doesn't matter, but the order of the fields does, because the texts are compared
    // as strings.
    expect(storage.all()).toEqual(items);
  });
}

/**
 * The key doubles as the name of the test, so a failure tells at once which item is affected.
 */
function keepsIn<T>(store: Store<T>, key: string, text: string) {
  keeps(
    key,
    () => store.load(),
    (record) => store.save(record),
    { [key]: text },
  );
}

// The part of the key after the dot is itself JSON. For a record without lists or identifying
// fields it is `{}`; records with lists often show them there as `[]`, as the next cases do. The
// zero in the text has to survive, so `version` can't be a number whose zero is left out.
keepsIn(webVersionStore, 'WebVersion.{}', `{"version":0,${now}}`);
keepsIn(
  userInfoStore,
  'LocalUserInfo.{}',
  `{"userid":0,"hphm":"b","jsz":"c","phoneno":"d","pwkey":"",${now},"lastOpenAppTime":"6"}`,
);
// `cityList` stands in the key as an empty list although the stored list has an element: the key
// doesn't follow the content, or the item could not be found again.
keepsIn(
  citysStore,
  'LocalCitys.{"cityList":[]}',
  `{"city":"Vessa市",${now},"cityList":[{"name":"a","type":"b","value":"c","lastModified":"3"}]}`,
);
keepsIn(
  appServiceStore,
  'LocalAppService.{"appServiceList":[]}',
  `{${now},"appServiceList":[` +
    '{"cityName":"a","cityValue":"b","serviceName":"c","serviceValue":"d","lastModified":"4"}]}',
);
// City and user are in the key, the list isn't. The number 11 appears there as the text "11".
keepsIn(
  newServiceStore('Vessa市', 11),
  'LocalNewServiceInfo.{"city":"Vessa市","userId":"11"}',
  `{${now},"newServiceInfolist":[{"counts":0,"msg":"b","pushTime":"c","service":"d","lastModified":"4"}]}`,
);
// Inside a list a zero is written like any other number, so `[0,7]` must not shrink to `[7]`.
keepsIn(
  remindServiceStore(11),
  'LocalRemindServiceInfo.{"userId":"11"}',
  `{${now},"remindServiceInfoList":[{"service":"a","lastModified":"1","list":[0,7]}]}`,
);
// Three arguments, city, type and user, pick the item, so a change to one of them leads to a
// separate list of news.
keepsIn(
  newsStore('Vessa市', 'jgxw', 11),
  'LocalNewsInfo.{"appSource":"Lunvik","city":"Vessa市","type":"jgxw","userId":"11"}',
  `{${now},"articles":[` +
    '{"cardid":0,"content":"b","digest":"c","pictureurl":"d","title":"e","lastModified":"5"}],' +
    '"newsCards":[{"id":0,"newsType":0,"spestring":"c","time":"d","lastModified":"4"}]}',
);
// A missing user becomes the text "null" in the key. Leaving the field out instead would make the
// items of users who aren't logged in impossible to find.
keepsIn(
  pushMsgStore('Vessa市', 'clwz', null),
  'LocalPushMsgInfoStore.{"appSource":"Lunvik","city":"Vessa市","type":"clwz","userId":"null"}',
  `{${now},"lastOpenAppTime":"1","readPushMsgs":[],"unReadPushMsgs":[${pushMessage}]}`,
);
// The first entry of `info` is a text that merely looks like JSON. It has to come back as the
// string "{}" and not as an object.
keepsIn(
  limitStore('Vessa市'),
  'LimitInfos.{"city":"Vessa市"}',
  `{${now},"infos":[{"queryDate":"a","lastModified":"2","info":["{}","d"]}]}`,
);
keepsIn(
  limitRemindStore('Vessa市', 11),
  'LimitRemindInfo.{"city":"Vessa市","userId":"11"}',
  `{"info":"a","queryDate":"b","showDate":"c",${now}}`,
);
// The two arguments are joined without a separator: 1001 and '2' give 10012. Adding them as
// numbers would give 1003 and miss the item.
keepsIn(
  fastClaimStore(1001, '2'),
  'FastClaimAddressInfos10012.{"fastClaimAddressList":[]}',
  `{${now},"fastClaimAddressList":[{"distance":0.5,"latitude":30.5,"longitude":114.5,"code":0,"name":"e",` +
    '"placeName":"f","telNo":"g","lastModified":"8"}]}',
);
// The points are a list here and follow the time, whereas the next store holds a single point that
// stands before it.
keepsIn(
  wzcxStore(11),
  'LocalUserWzcxInfo.{"appSource":"Lunvik","userId":"11"}',
  `{${now},"hsjLastPointInfos":[${mirrorPoint}]}`,
);
keepsIn(
  gjhfStore(11),
  'LocalUserGjhfInfo.{"appSource":"Lunvik","userId":"11"}',
  `{"hsjLastPointInfo":${mirrorPoint},${now}}`,
);
keepsIn(
  lastQueryStore,
  'QuerySurveilRequest.{}',
  '{"collect":true,"enter":true,"ccdjrq":"c","ciyt":"d","clsbdh":"e","hphm":"f","hpzl":"g","mobileSource":"h",' +
    `"mobileVersion":"i","validatecode":"j",${now}}`,
);
// The phone number is stored twice, in the key and in the record, and the save must write it in
// both places.
keepsIn(
  carAndJszStore('138'),
  'CarAndJszInfo.{"phoneNo":"138"}',
  '{"ljjf":0,"wfCount":0,"clsbdh":"c","hphm":"d","jsz":"e","jszcclzrq":"f","jszyxqs":"g","phoneNo":"138","xm":"i",' +
    `"yxqz":"j",${now},"queryHphmDate":"12","queryJszDate":"13"}`,
);
// The second summary has nothing but `hphm`. Its missing numbers must stay missing; writing them
// as null or 0 would change the text.
keepsIn(
  traffSummaryStore('138'),
  'TraffSummary.{"phoneno":"138","summarys":[]}',
  `{${now},"summarys":[{"amount":205.5,"count":2,"score":3,"hphm":"d","yxqz":"e","lastModified":"6"},{"hphm":"f"}]}`,
);
keepsIn(
  jszSummaryStore('138'),
  'JszSummary.{"phoneno":"138"}',
  `{"score":20500,"count":2,"ljjf":3,"sfzmhm":"e","xm":"f","yxqs":"g","yxqz":"h","zjcx":"i",${now}}`,
);
// The flag chooses between the names `MyJszInputSummary` and `OtherJszInputSummary`. The text is
// the same in both cases, so the name alone keeps the two inputs apart.
keepsIn(jszInputStore(true, '138'), 'MyJszInputSummary.{"phoneno":"138"}', `{"dabh":"a","jszh":"b",${now}}`);
keepsIn(jszInputStore(false, '138'), 'OtherJszInputSummary.{"phoneno":"138"}', `{"dabh":"a","jszh":"b",${now}}`);
keepsIn(cardnoStore('138'), 'CardnoSummary.{"phoneno":"138"}', `{"cardno":"a",${now}}`);
// The number belongs to the name in front of the dot here, not to the JSON behind it as with the
// phone numbers above.
keepsIn(
  preordersStore(123),
  'preordersQueryResponse123.{}',
  `{"preordermoney":0,"city":"b","hphm":"c","name":"d","phone":"e","province":"f","scheduleDueTime":"g",${now}}`,
);
// Both numbers form the name, in the order of the arguments and with an underscore between them.
// Swapping them would open another talk, `7_11`.
keepsIn(
  insureMessageStore(11, 7),
  '11_7.{"insureChats":[],"newInsureChats":[],"unsendInsureChats":[]}',
  `{${now},"lastOpenAppTime":"1","insureChats":[${chat}],"newInsureChats":[],"unsendInsureChats":[]}`,
);
keepsIn(
  priceHistoryStore(11),
  'LocalInsurePriceHistoryInfo11.{"insurePriceResps":[]}',
  `{${now},"lastOpenAppTime":"1","insurePriceResps":[{"insureUid":1,"userId":2,"carNo":"c","carType":"d",` +
    '"createTime":"e","id":"f","imageUrl":"g","insureName":"h","insurePhone":"i","isClientApply":"j","isValid":"k",' +
    '"items":"l","mark":"m","totalMoney":"n","updateTime":"o","lastModified":"15","lastOpenAppTime":"16"}]}',
);
// This record has no time of its own; an order carries one instead. A save that added
// `lastModified` to the record would fail here.
keepsIn(
  handedOrdersStore,
  'LocalHandedOrders.{"orders":[]}',
  '{"orders":[{"marks":["a"],"isRepeatable":true,"time":"3","userId":4,"bizName":"e","orderNo":"f","orderTime":"g",' +
    '"payType":"h","outcome":"i","orderStatus":10,"isTold":true}]}',
);
// Numbers and texts are mixed in this text, unlike in most of the records above, and names such as
// `acDitrict` and `UName1` are part of the stored format. Correcting a spelling would lose the
// value on phones that already hold it.
keepsIn(
  openCaseStore,
  'LocalOpenCase.{}',
  '{"acId":"a","userId":2,"acAreaId":"c","acDitrict":"d","acLat":"e","aclng":"f","acTime":"g","acCarNum":8,' +
    '"UName1":"i","UMobile1":"j","insurerId1":11,"isNew":"l","source":"m"}',
);
// The list stands before the time, the other way round from LocalCitys. Field order is a matter of
// the single record, so it can't be unified across stores.
keepsIn(
  startUpStore(11),
  'MvrStartUpLocationInfos11.{"list":[]}',
  `{"list":[{"lat":1.5,"lng":2.5,"pushId":3,"lastModified":"4"}],${now}}`,
);
// `userid` is a text of digits while `direction` and `type` are bare numbers; reading accepts more
// than one form, but writing has to keep to this one.
keepsIn(
  mvrEventStore(11),
  'MvrEventPointInfo11.{"events":[]}',
  '{"events":[{"lat":1.5,"lng":2.5,"direction":3,"type":4,"userid":"5","city":"f","district":"g","id":"h",' +
    '"imagePath":"i","province":"j","smallImagePath":"k","smallPic":"l","smallPicPhonePath":"m","smallPicTrim":"n",' +
    `"eventtime":"15","lastModified":"16"}],${now}}`,
);

// Messages of four lists have a copy in an item of their own, named by the id. Those in `ycdzList`
// don't: id 5 occurs in the list, yet no item `5.{}` may appear.
keeps(
  'consulting messages',
  () => loadServingStore(11),
  (record) => saveServingStore(record, 11),
  {
    'LocalServingStore11.{"clwzList":[],"hljsList":[],"jszList":[],"xxgzList":[],"ycdzList":[]}':
      `{${now},"lastOpenAppTime":"1","clwzList":[${message('1')}],"hljsList":[${message('2')}],` +
      `"jszList":[${message('3')}],"xxgzList":[${message('4')}],"ycdzList":[{"acid":"a","acstatus":"b",` +
      '"content":"c","id":"5","title":"e","createTime":"5","lastOpenAppTime":"6"}]}',
    '1.{}': message('1'),
    '2.{}': message('2'),
    '3.{}': message('3'),
    '4.{}': message('4'),
  },
);
// The same advice stands in two lists but has one item, `123.{}`. Both lists and the separate
// items must come out of a single save.
keeps(
  'advices and replies',
  () => loadUserAdviseInfo('clwz', 1),
  (record) => saveUserAdviseInfo(record, 'clwz', 1),
  {
    'LocalUserAdviseInfo.{"appSource":"Lunvik","type":"clwz","userId":"1"}':
      `{"userid":0,"adviseText":"b","replyAdviseComments":[${reply}],"localUadviseComments":[${advice}],` +
      `"sendAdviseComments":[${advice}]}`,
    '123.{}': advice,
    '712.{}': reply,
  },
);
keeps(
  'toll-card notices',
  () => loadLocalEtcInfos(11),
  (record) => saveLocalEtcInfos(record, 11),
  {
    'myLocalEtcInfos11.{"list":[]}':
      `{${now},"list":[{"adviseId":0,"commentId":0,"status":0,"adviseText":"d","carNo":"e","commentText":"f",` +
      '"orderNumber":"g","pushMsg":"h","type":"i","createTime":"9","lastModified":"10"}]}',
  },
);
// The recording sits in `videoListNew` and the other three lists stay empty but present. The order
// of the four lists in the key is fixed as well, since another order would be another key.
keeps(
  'mirror recordings',
  () => recordingStore.load('abc'),
  (entries) => recordingStore.save(entries, 'abc'),
  {
    'XcjlStoreDateabc.{"videoList":[],"videoListNew2":[],"videoListNew":[],"videoInfos":[]}': `{"videoList":[],"videoListNew2":[],"videoListNew":[${recording}],"videoInfos":[]}`,
    '42.{}': recording,
  },
);
// Same shape as for recordings, but with another name and with the entries in `videoInfos`.
// Filling the wrong list would leave the count of items right and the text wrong.
keeps(
  'mirror videos',
  () => videoStore.load('abc'),
  (entries) => videoStore.save(entries, 'abc'),
  {
    'XcjlVideoStoreDateabc.{"videoList":[],"videoListNew2":[],"videoListNew":[],"videoInfos":[]}': `{"videoList":[],"videoListNew2":[],"videoListNew":[],"videoInfos":[${video}]}`,
    '43.{}': video,
  },
);
// Load and save deal with the bare list, so the wrapper and its time are made by the save. The
// city is joined straight to the name.
keeps(
  'installation points',
  () => loadInstallPoints('Vessa市'),
  (points) => saveInstallPoints(points, 'Vessa市'),
  {
    'LocalMvrInstallPointInfoVessa市.{"list":[]}':
      `{${now},"list":[{"cityId":"a","code":"b","latitude":"c","locationName":"d","longitude":"e","name":"f",` +
      '"optUser":"g","phone":"h","provinceId":"i","workTime":"j","lastModified":"10","updateTime":"11"}]}',
  },
);
// The key lists city, district and province in that order, although the lookup names the province
// first. The save writes `clientRoadLineTime` along, which sets how many minutes the item holds.
keeps(
  'road conditions',
  () => roadInfoStore.find({ province: 'P', city: 'C', district: 'D' }),
  (info) => roadInfoStore.keep(info),
  {
    'AllRoadInfo.{"city":"C","district":"D","province":"P"}':
      `{"clientRoadLineTime":10,"linecount":2,"city":"C","district":"D","province":"P",${now},"events":[` +
      '{"type":0,"district":"b","eventContent":"c","eventId":"d","eventName":"e","picBaseUrl":"f","point":"g",' +
      '"endTime":"7","startTime":"8","picids":["p","q"]}],"roadlineinfos":[{"arrow":"a","city":"b","district":"c",' +
      '"linename":"d","province":"e","roadLinePart":"f","speed":"g","type":"h","lastModified":"8","updateDate":"9"}]}',
  },
);
keeps('inspection stations', loadInspectionSites, saveInspectionSites, {
  'InspectionSiteInfo.{"sites":[]}': `{${now},"sites":[{"area":"a","content":"b","title":"c","lastModified":"3"}]}`,
});
// Both list entries have id 5, and only the type keeps their items apart. An underscore divides
// user and id. The quote's key names the type `InsurePriceInfo` while its text holds "m", so the
// key can't be built from the loaded quote.
keeps(
  'insurance items with a quote and a promotion',
  () => loadInsuranceStoreInfos(11),
  (record) => saveInsuranceStoreInfos(record, 11),
  {
    '11LocalInsuranceStoreInfos.{"list":[]}': `{${now},"lastOpenAppTime":"1","list":[${storeItem('5', 'AutoInsurance')},${storeItem('5', 'Preferential')}]}`,
    '11_5AutoInsurance.{"type":"InsurePriceInfo"}':
      '{"isClientApply":false,"isValid":false,"totalMoney":0,"carUid":0,"id":0,"insureUid":0,"carNo":"g",' +
      '"carType":"h","insureName":"i","insurePhone":"j","items":"k","mark":"l","type":"m","createTime":"13",' +
      '"lastModified":"14","lastOpenAppTime":"15","updateTime":"16"}',
    '11_5Preferential.{}':
      '{"id":0,"insureUid":0,"contents":"c","endDay":"d","isValid":"e","mediaInfo":"f","name":"g","orgAddress":"h",' +
      '"orgName":"i","startDay":"j","title":"k","type":"l","createTime":"12","lastModified":"13",' +
      '"lastOpenAppTime":"14","updateTime":"15"}',
  },
);
// `distance` is a text of digits, although latitude and longitude beside it are numbers.
keeps('nearby account managers', loadInsureusers, saveInsureusers, {
  'myLocalInsureusers.{"list":[]}':
    `{${now},"list":[{"latitude":0,"longitude":0,"id":0,"distance":"1500","address":"e","displayName":"f",` +
    '"headMedia":"g","serviceCustomerNum":"h","title":"i"}]}',
});
// The list itself doesn't say whose reports it holds. The user's number goes into a second item,
// so a save has to write both.
keeps(
  'reports of illegal parking',
  () => loadSsprecords(11),
  (reports) => saveSsprecords(reports, 11),
  {
    'LocalSsprecordInfo.{"localSsprecord":[]}':
      '{"time":"1418868000000","localSsprecord":[{"id":"0","photoLoc1":"1","photoid1":"2","photoid2":"3",' +
      '"photoid3":"4","carNum":"f","gatherTime":"g","offer":"h","rname":"i","rparentid":"j","type":"k",' +
      '"typename":"l","lastModified":"12"}]}',
    'LocalSsprecordOwner.{}': '{"userid":11}',
  },
);

test('the record that a login makes sure of', () => {
  // An empty record without type or user: the tail of the key is then the same text as the
  // content, three empty lists.
  adviseStore.save(new LocalUserAdviseInfo());
  const lists = '{"replyAdviseComments":[],"localUadviseComments":[],"sendAdviseComments":[]}';
  expect(storage.all()).toEqual({ [`LocalUserAdviseInfo.${lists}`]: lists });
});
