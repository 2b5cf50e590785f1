/**
 * A type's signature is its full name, a slash and a number that is agreed with the server. The
 * tables name a type from the model's package on: `[L….model.ssp.Ssprecord;/422418539` is `ssp.Ssprecord[]`.
 */
export function shortName(signature: string): string {
  const [name] = signature.split('/');
  if (name === '[B') return 'byte[]';
  if (name.startsWith('[L')) return `${shortName(name.slice(2, -1))}[]`;
  const model = 'com.kavru.mobile.shared.model.';
  return name.startsWith(model) ? name.slice(model.length) : name.slice(name.lastIndexOf('.') + 1);
}

export function arrayOf(signature: string): string {
  return `[L${signature.split('/')[0]};/${arrayNumbers[shortName(signature)]}`;
}

/**
 * The numbers of the array types, by the short name of what they hold. Numbers below 2000 were free to
 * choose and count on: standard types in `wireTypes.ts`, arrays here, a few records in their files. The next is 1075.
 */
const arrayNumbers: Record<string, number> = {
  AbstractMap: 1022,
  AddressAndDeviceInfo: 3815335168,
  AddressAndDeviceInfoV2: 1971371083,
  AddressLables: 2587721170,
  AdviseComment: 1023,
  AllRoadInfo: 1698522686,
  AllRoadInfo$EventPointReleaseInfo: 3622892432,
  AllRoadInfo$RoadLineInfo: 2906935764,
  AllRoadSpeedInfo: 3375375802,
  AllRoadSpeedInfo$EventPointReleaseInfo: 868302617,
  AllRoadSpeedInfo$RoadSpeedInfo: 665555350,
  AppService: 1024,
  Article: 1025,
  ClaimDetail: 1026,
  Collections$EmptyMap: 1027,
  DictData: 1028,
  Dictionary: 1029,
  DrivingRecordInfo: 1030,
  DrivingRecordInfoNew: 1031,
  DrivingRecordInfoNew2: 1032,
  EventPointComment: 3146061674,
  EventPointReleaseInfo: 1090337228,
  HashMap: 1033,
  HljsInsurance: 1034,
  IdentityHashMap: 1035,
  InsuranceCompany: 694772211,
  Integer: 1036,
  Knowledge: 1037,
  LinePoint: 3111442414,
  LinkedHashMap: 1038,
  Map: 1039,
  MultipleChoiceQuestion: 1040,
  MultipleChoiceQuestion$Option: 1041,
  NewServiceInfoResponse: 1042,
  NewsCardWidthArticle: 1043,
  RoadDetail: 2160201444,
  SortedMap: 1044,
  TerminalAddressLables: 2535527970,
  TraffRecords$TraffRecord: 1045,
  TraffRecordsV2$TraffRecordV2: 1046,
  TreeMap: 1047,
  UCardInfo: 1048,
  UPushMessage: 1049,
  UPushType: 1050,
  UPushTypeGroup: 1051,
  URoadDeviceDetail: 233964168,
  URoadLineInfo: 2569845989,
  UUserPushType: 1052,
  UUserVehicleInfo: 1053,
  UadviseComment: 1054,
  VOlinePay: 1055,
  VehicleInspectionSiteInfo: 1056,
  VideoInfo: 1057,
  WfxwDetailInfo: 1058,
  'cb.CollectPointsRequest$Point': 3083172933,
  'cb.MapPoint': 1523875761,
  'cb.MyEventPointInfo': 4171327931,
  'cb.MyEventPointReleaseInfo': 127182788,
  'cb.MyRoadLineInfo': 4234811916,
  'hljs.CarBrandDetailInfo': 1059,
  'hljs.CarBrandInfo': 1060,
  'hljs.MvrInstallPoint': 1061,
  'hljs.OrderDetail': 1062,
  'hljs.OrderDetailNew': 1063,
  'insurance.Activityinfo': 2695199378,
  'insurance.CarInfo': 1414232692,
  'insurance.InsuranceStoreBean': 964658934,
  'insurance.InsureChat': 2534214442,
  'insurance.InsurePrice': 2967662228,
  'insurance.InsurePriceResp': 2386893320,
  'insurance.Insureuser': 2474001355,
  'insurance.Service': 3161513528,
  'map.Address': 709701411,
  'mvrssp.SspImage': 1064,
  'mvrssp.SspImageV2': 1065,
  'mvrssp.SspImageV3': 1066,
  'remoterespy.AcDetail': 864440563,
  'remoterespy.RemoterespyListDetail': 2741821467,
  'ssp.Ssprecord': 422418539,
  'wzcx.HsjLastPointInfo': 1067,
};
