/**
 * What each service may carry beside texts and failures, by entry name: first what travels both
 * ways, then what only the server sends, then what only the app sends. The server refuses all else.
 *
 * Records are named from the model's package on. `X+` is a record and its array, `X[]` the array alone.
 */
const tables: Record<string, readonly [both: string, received: string, sent: string]> = {
  accident: ['listsButStack Integer', 'Stack RecordArrayList InsuranceCompany+', 'PicEvidenceRequest'],
  allnews: [
    'Boolean',
    'lists dates Integer Integer[] RecordArrayList Article+ NewServiceInfoResponse+ NewsCardWidthArticle+',
    '',
  ],
  analyse: ['', 'lists maps mapArrays RecordArrayList WfxwDetailInfo+', ''],
  clnj: ['', 'lists RecordArrayList VehicleInspectionSiteInfo+', ''],
  compt: ['lists RecordArrayList', 'hljs.CarBrandDetailInfo+ hljs.CarBrandInfo+', 'Integer String[]'],
  etc: [
    '',
    'lists Integer RecordArrayList EtcBill EtcDetail EtcPaymentResp EtcQueryBillResp EtcSummary Knowledge+',
    '',
  ],
  fastclaim: ['', 'lists Integer Double RecordArrayList ClaimCountsResponseData ClaimDetail+', ''],
  hljs: [
    'HashMap LinkedHashMap Integer',
    'lists dates Boolean RecordArrayList HljsInsurance+ HljsRegisterData hljs.AzRetInfo hljs.MvrInstallPoint+ ' +
      'hljs.MvrUserScore hljs.OrderDetail+ hljs.OrderDetailNew+ hljs.UnbundResp wzcx.HsjLastPointInfo+ ' +
      'wzcx.HsjLastPointResp',
    'Long',
  ],
  insurance: [
    'lists dates Integer Double Boolean byte[] RecordArrayList insurance.CarInfo',
    'Long String[] AdviseComment UadviseComment insurance.InsurePriceReq insurance.Org insurance.Activityinfo+ ' +
      'insurance.InsuranceStoreBean+ insurance.InsureChat+ insurance.InsurePrice+ insurance.InsurePriceResp+ ' +
      'insurance.Insureuser+ insurance.Service+',
    'Integer[] insurance.CarInfo[] insurance.MediaInfo insurance.UserInfo',
  ],
  knowledge: ['', 'lists Integer RecordArrayList Knowledge+', ''],
  mobilepay: [
    'Integer pay.MobilePayResponse',
    'dates pay.MobilePayResultResponse',
    'maps pay.MobilePayRequest pay.MobilePayResultRequest',
  ],
  preorder: ['', 'dates Integer preorders.PreordersQueryResponse', ''],
  rrespy: [
    'lists Integer RecordArrayList remoterespy.AcDetail+',
    'remoterespy.AcInfo remoterespy.RemoterespyListDetail+ remoterespy.RemoterespyListResponseData ' +
      'remoterespy.RemoterespyResponseData',
    'remoterespy.RemoterespyListRequestData remoterespy.RemoterespyPhotoRequestData ' +
      'remoterespy.RemoterespyRequestData',
  ],
  road: [
    'lists dates Integer Double RecordArrayList LinePoint+ cb.MapPoint cb.MyEventPointInfo+ cb.MyRoadLineInfo',
    'String[] EventPointReleaseInfo+ map.Address+ cb.MyRoadLineInfo[]',
    'UploadAccidentRequest UploadRequest cb.MapPoint[] cb.CollectPointsRequest cb.CollectPointsRequest$Point+ ' +
      'cb.CollectPointsRequest24 cb.RoadInfoPointsRequest cb.RoadInfoPointsWithLineNameRequest',
  ],
  route: [
    'dates Integer TreeMap AddressAndDeviceInfo',
    'lists maps String[] RecordArrayList AddressAndDeviceInfo[] AddressAndDeviceInfoV2+ URoadDeviceDetail+ ' +
      'URoadLineInfo+',
    '',
  ],
  ssp: [
    '',
    'lists dates Long RecordArrayList RoadDetail+ ssp.Ssprecord+',
    'Integer BigDecimal BigInteger RoadRequestData',
  ],
  traff: [
    'lists maps dates Integer Double RecordArrayList TraffRecords$TraffRecord TraffRecordsV2$TraffRecordV2 ' +
      'UUserVehicleInfo',
    'mapArrays Long Boolean String[] AddressLables+ AllRoadInfo+ AllRoadInfo$EventPointReleaseInfo+ ' +
      'AllRoadInfo$RoadLineInfo+ AllRoadSpeedInfo+ AllRoadSpeedInfo$EventPointReleaseInfo+ ' +
      'AllRoadSpeedInfo$RoadSpeedInfo+ TerminalAddressLables+ UCardInfo+ UPushMessage+ UPushType+ UPushTypeGroup+ ' +
      'UUserPushType+ cb.MyEventPointReleaseInfo+ TraffRecords$TraffRecord[] TraffRecordsV2$TraffRecordV2[] ' +
      'UUserVehicleInfo[] JszInfo JszResponse QuerySurveilResponse QuerySurveilResponseV2 QueryViolationResponse ' +
      'UUser Vehicle VehicleId Wfxw WfxwId XxmfVideoInfo cb.MapPoint',
    'JszRequest JszRequest$JszFlow JszRequest$JszType QuerySurveilRequest map.Address+ cb.CollectPointsRequest ' +
      'cb.CollectPointsRequest$Point+ cb.CollectPointsRequest24 cb.RoadInfoPointsWithLineNameRequest ' +
      'pay.MobilePayRequest',
  ],
  user: [
    'lists maps mapArrays dates Integer Boolean String[] Integer[] RecordArrayList EventPointComment ' +
      'UUserPushType+ UadviseComment+',
    'Long Double byte[] VOlinePay+ AdviseComment+ AppService+ Article+ Dictionary+ MultipleChoiceQuestion+ ' +
      'MultipleChoiceQuestion$Option+ NewsCardWidthArticle+ UCardInfo+ UPushMessage+ UPushType+ UPushTypeGroup+ ' +
      'UUserVehicleInfo+ insurance.Activityinfo+ insurance.InsuranceStoreBean+ insurance.Service+ ' +
      'EventPointComment[] AllServiceInfosByServiceType NewServiceInfoResponse UUser insurance.InsurePrice ' +
      'insurance.Insureuser insurance.Org weixin.WeiXinLoginResponse',
    'LocalUserInfo NewServiceInfoRequest',
  ],
  version: ['', '', ''],
  xcjl: [
    'Integer Long',
    'lists Double RecordArrayList DrivingRecordInfo+ DrivingRecordInfoNew+ DrivingRecordInfoNew2+ VideoInfo+ ' +
      'mvrssp.SspImage+ mvrssp.SspImageV2+ mvrssp.SspImageV3+ UserVideoComment cb.MapPoint',
    'mvrssp.MvrAppRequestData',
  ],
  ruwrg: ['Integer Long', 'lists RecordArrayList DictData+ DictResponseData RuwMsg', ''],
};

/**
 * Words of the rows above that stand for several types. Members are split at spaces and taken as
 * they are: a group inside a group isn't opened and a `+` isn't expanded, which is why `mapArrays`
 * spells out its arrays. A word that is no key here counts as a type name, so a misspelt group
 * raises no error and admits only the misspelt name. `lists` is `listsButStack` with `Stack`
 * added: `accident` has the shorter group in its first column and `Stack` in the second, so there
 * only the server may send a `Stack`.
 */
const groups: Record<string, string> = {
  listsButStack: 'ArrayList Arrays$ArrayList Collections$EmptyList Collections$SingletonList LinkedList Vector',
  lists: 'ArrayList Arrays$ArrayList Collections$EmptyList Collections$SingletonList LinkedList Vector Stack',
  maps: 'HashMap IdentityHashMap LinkedHashMap TreeMap Collections$EmptyMap',
  mapArrays:
    'HashMap[] IdentityHashMap[] LinkedHashMap[] TreeMap[] Collections$EmptyMap[] AbstractMap[] Map[] SortedMap[]',
  dates: 'Date Time Timestamp DateRecord',
};

/**
 * The end whose view is taken. In `typesSentBy` it is the sender; what an end may receive is found
 * by asking for the opposite one, as `makeTypes` does. One table thus decides both what one end
 * writes and what the other accepts.
 */
export type Side = 'app' | 'server';

/** The names of the types that one side of a service may send. */
export function typesSentBy(side: Side, entryName: string): ReadonlySet<string> {
  // `received` and `sent` are meant from the app's point of view, whichever side is asked for. A
  // new service needs a row under its entry name: the table is typed for any string, so the
  // compiler doesn't notice a missing row, and this destructuring throws a TypeError once the
  // service's types are first built.
  const [both, received, sent] = tables[entryName];
  // Some types go one way in every service and so stand here instead of in the rows: a
  // `RequestToken` comes only from the app, the two exceptions only from the server.
  const own = side === 'app' ? `${sent} RequestToken` : `${received} WebTransException TokenException`;
  // Names are parted by single spaces, in the rows as well as here. For `accident` and the app
  // this gives `String`, `IncompatibleServiceException`, `listsButStack`, `Integer`,
  // `PicEvidenceRequest` and `RequestToken`; with the group opened into its six lists, the set
  // holds eleven names.
  const names = `String IncompatibleServiceException ${both} ${own}`.split(' ');
  return new Set(
    names.flatMap((name) => {
      // `InsuranceCompany+` becomes `InsuranceCompany` and `InsuranceCompany[]`. This comes before
      // the look-up of groups, so a `+` behind a group's name would not open the group.
      if (name.endsWith('+')) return [name.slice(0, -1), `${name.slice(0, -1)}[]`];
      // A group gives its members. Any other word stays whole, since `flatMap` flattens arrays but
      // not strings; `String[]` passes through this way as the array alone. The results have to
      // match what `shortName` makes of a signature, the brackets included.
      return groups[name]?.split(' ') ?? name;
    }),
  );
}
