/*
 * Builds insurance managers, with their outlets and offers, from two constant tables. The position
 * of a row in `rows` sets more than the id: the further down it stands, the fewer offers and
 * services the manager gets, so the list runs from a full profile to one with neither. Dates are
 * worked out again on each call of `createManagers`.
 */
import { IsValid } from '../../src/shared/_enum/IsValid';
import { Activityinfo } from '../../src/shared/model/insurance/Activityinfo';
import { Insureuser } from '../../src/shared/model/insurance/Insureuser';
import { Org } from '../../src/shared/model/insurance/Org';
import { Service } from '../../src/shared/model/insurance/Service';
import { DateUtil } from '../../src/shared/util/DateUtil';
import { findPlace, pointOf } from '../city';
import { daysAgo, inDays } from '../time';

/**
 * The last column is the number of customers served, which fills both customer counts.
 */
const rows = [
  [
    '方亦柔',
    '13800000101',
    '人保财险江左服务部',
    '江左区中山路160号',
    '从业八年，熟悉家用车投保和理赔，随时为您解答。',
    '326',
  ],
  [
    '纪云舟',
    '13800000102',
    '行安财险和平大道营业部',
    '江右区和平大道145号',
    '主营新能源车险，可以上门协助出险拍照。',
    '188',
  ],
  [
    '罗知微',
    '13800000103',
    '江左财险南湖服务部',
    '南湖区南湖大道266号',
    '擅长多车家庭方案，续保前一个月主动提醒。',
    '241',
  ],
  ['宋明河', '13800000104', '众和财险新城营业部', '新城区新华大道90号', '营运车辆投保经验丰富。', '97'],
] as const;

const offers = [
  ['续保送道路救援', '在本店续保的客户，全年可免费使用三次道路救援，包含拖车和搭电。\n凭保单号预约即可。'],
  ['新车投保减免停车费', '新车首次投保，赠送合作停车场停车券十张。'],
  ['安全驾驶奖励', '上一年没有出险的客户，续保时可以领取行车用品一套。'],
] as const;

export function createManagers(): Insureuser[] {
  return rows.map(([displyName, phoneNo, orgName, address, introduction, served], at) => {
    const id = 801 + at;
    // The address must be one that `findPlace` can resolve, as its result is used without a check.
    const { lng: longitude, lat: latitude } = pointOf(findPlace(address)!);
    // The four rows get 3, 2, 1 and 0 offers. A fifth would make the end -1, which `slice` counts
    // from the back, and so get two. Offer ids append a digit to the manager's: 801 gives 8010,
    // 8011 and 8012.
    const activityInfos = offers.slice(0, 3 - at).map(
      ([title, contents], nth) =>
        new Activityinfo({
          id: id * 10 + nth,
          title,
          contents,
          orgName,
          orgAddress: address,
          insureUid: id,
          isValid: IsValid.有效.code,
          startDay: DateUtil.formatDate(daysAgo(2 + nth * 3)),
          endDay: DateUtil.formatDate(inDays(48)),
          createTime: daysAgo(2 + nth * 3, '10:00'),
          updateTime: daysAgo(2 + nth * 3, '10:00'),
          mediaInfo: nth ? null : `/news/picture?url=${id}`,
        }),
    );
    // Skips as many entries as the row's index: the second manager has services 2 and 3, the
    // fourth none. These ids repeat between managers.
    const services = [1, 2, 3]
      .slice(at)
      .map((nth) => new Service({ id: nth, mediapath: `/news/picture?url=${id + nth}` }));
    // `activityInfo` repeats the first offer, and is undefined for the fourth manager, whose list
    // is empty.
    return new Insureuser({
      id,
      displyName,
      phoneNo,
      introduction,
      serviceCustomernum: served,
      allCustomernum: served,
      activityInfos,
      activityInfo: activityInfos[0],
      enabled: true,
      isValid: IsValid.有效.code,
      headMediapath: '/sample/head',
      org: new Org({ id, name: orgName, address, longitude, latitude, services }),
    });
  });
}
