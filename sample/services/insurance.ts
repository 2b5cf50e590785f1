/*
 * Answers the insurance calls from the insurance part of the world, which holds the managers, the
 * bindings, the chats and the quotes. Calls that look for managers take them from one shared list
 * and pass them through a helper that adds distances. Chat, price and store calls hand a pair of
 * user id and manager id on to the world. The binding is kept under the user id, so a user has at
 * most one bound manager.
 */
import type { InsuranceRemoteServer } from '../../src/shared/InsuranceRemoteServer';
import { CarInfo } from '../../src/shared/model/insurance/CarInfo';
import { Insureuser } from '../../src/shared/model/insurance/Insureuser';
import { DateUtil } from '../../src/shared/util/DateUtil';
import { GeoUtil } from '../../src/shared/util/GeoUtil';
import type { Desk } from '../calls';
import { inDays, timeText } from '../time';

export const insuranceDesk: Desk<typeof InsuranceRemoteServer> = ({ world }) => {
  const { insurance } = world;

  /** The managers with their distance from a place; without a position it isn't known. */
  const near = (managers: readonly Insureuser[], lng: number | null, lat: number | null) =>
    managers.map((manager) => {
      const { longitude, latitude } = manager.org!;
      // A longitude or latitude of 0 counts as missing, just like null, and gives no distance.
      const distance = lng && lat ? Math.round(GeoUtil.distance(lng, lat, longitude!, latitude!)) : null;
      // The distance goes on a copy, because the managers in the world are shared and the next
      // caller may stand elsewhere.
      return new Insureuser({ ...manager, distance });
    });
  const withId = (wanted: number | null) => insurance.managers.filter(({ id }) => id === wanted);
  const withPhone = (wanted: string | null) => insurance.managers.filter(({ phoneNo }) => phoneNo === wanted);

  return {
    getInsureUserInfo: (userId) => insurance.managers.find(({ id }) => id === insurance.bound.get(userId!)) ?? null,
    // The ids win over the phone number, which is used only when there is no id list. An empty
    // list finds nobody and doesn't fall back to the phone. The result follows the order of the
    // ids.
    getInsureUserByInsureidOrPhoneNo: (_userId, ids, phoneNo, lng, lat) =>
      near(ids?.flatMap(withId) ?? withPhone(phoneNo), lng, lat),
    // Sorting is harmless to the shared list because the helper returns a new array. Without a
    // position all distances count as 0, so the managers keep their stored order.
    getInsureUserList: (_userId, _address, lng, lat) =>
      near(insurance.managers, lng, lat).sort((a, b) => (a.distance ?? 0) - (b.distance ?? 0)),
    bindInsure(user, managerId, isBound) {
      if (isBound) insurance.bound.set(user!.id!, managerId!);
      else insurance.bound.delete(user!.id!);
    },
    getActivityinfoDetail: (activityId) =>
      insurance.managers.flatMap(({ activityInfos }) => activityInfos!).find(({ id }) => id === activityId) ?? null,

    getInsureChats: (userId, insureUid, since) => insurance.chatsOf({ userId, insureUid }, since),
    getNoReadChatInfo: (userId) => insurance.unreadOf(userId!),
    // A picture wins over the text, which is then dropped, and it needs the media argument for its
    // format.
    sendMessage(userId, insureUid, text, media, picture) {
      if (picture) insurance.show({ userId, insureUid }, picture, media!.format);
      else insurance.say({ userId, insureUid }, text ?? '');
    },
    sendInsurePriceRequest: (carNo, carOwner, userId, insureUid, _type, carOwnersex) =>
      insurance.ask({ userId, insureUid }, { carNo, carOwner, carOwnersex }),
    getInsurePriceInfo: (userId) =>
      insurance.quotes.filter((entry) => entry.userId === userId).map(({ quote }) => quote),
    getStoreServiceList: (userId, since, insureUid) =>
      insurance.storeItems({ userId: userId!, insureUid: insureUid! }, since && timeText(since)),
    QueryCarInfo: (carNo) => new CarInfo({ carNo, carType: '02', insureExpireDay: DateUtil.formatDate(inDays(38)) }),
    isContainEmoji: (text) => /\p{Extended_Pictographic}/u.test(text ?? ''),
  };
};
