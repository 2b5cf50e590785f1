import type { UUser } from '../../../shared/model/UUser';
import { detailCard } from '../../core/ui/list/detailCard';
import { StringUtil } from '../../core/util/StringUtil';

/** What the account says of the owner, above the form. What it doesn't know has no line. */
export function accountCard(
  { phoneNo, currentVehicle, licenceNo }: UUser,
  { withPlate = true, withLicence = true } = {},
) {
  const lines = [
    ['手机', phoneNo],
    ['车牌号码', withPlate ? (currentVehicle?.hphm ?? null) : null],
    ['驾驶证', withLicence && licenceNo ? StringUtil.maskMiddle(licenceNo, 5, 5) : null],
  ] as const;
  return detailCard(lines.filter(([, value]) => StringUtil.isNotEmpty(value)));
}
