import { MobileConstants_ } from '../../../settings';
import type { RuwMsg } from '../../../shared/model/RuwMsg';
import type { UUser } from '../../../shared/model/UUser';
import { tellRefusalOr } from '../tellRefusalOr';

export const noVehicleText = '你还没登记车辆信息，请先登记车辆信息！';

export const tellLoadFailure = tellRefusalOr('登记失败，请检查序列号错还是其它');

/** The beginning of the message for a mirror that is registered to another phone or plate; none when it is the user's. */
export function mismatchOf({ phoneNo, plateNo }: RuwMsg, user: UUser): string | null {
  const differing = [
    (phoneNo === null || phoneNo !== user.phoneNo) && '手机号码',
    (plateNo === null || plateNo !== user.currentVehicle?.hphm) && '车牌号码',
  ];
  const items = differing.filter(Boolean).join('、');
  return items ? `${MobileConstants_.appName}所登记的${items}与Movra所登记的${items}不一致，` : null;
}
