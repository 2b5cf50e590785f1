import type { Address, Point } from '../../../platform/map';
import { MobileConstants_ } from '../../../settings';
import { UploadRequest } from '../../../shared/model/UploadRequest';
import { MyRPC } from '../../core/MyRPC';
import { MapApi } from '../../core/map/MapApi';
import { MyLocationInfo } from '../common/MyLocationInfo';

export const postingText = '正在提交信息...';
/** The same text for a failure of the network, the map service and the server. */
export const postFailedText = '网络不给力，请检查您的网络';

export interface Report {
  readonly type: number;
  readonly point: Point;
  readonly eventcontent: string;
  /** The time of the first try: the server recognises a repeated report by it. */
  readonly eventtime: string;
  /** A photo or a recording in Base64. */
  readonly picture: string | null;
}

interface Receipt {
  readonly isAccepted: boolean;
  readonly points: number;
  readonly address: Address;
}

export const placeNameOf = ({ addressComponents: { district, street } }: Address) => district + street;

/** The body of the server's answer. Any number of zeros is its yes. */
export function readAnswer(body: string): Omit<Receipt, 'address'> {
  const { code, exp } = JSON.parse(body);
  return { isAccepted: /^0+$/.test(String(code)), points: Math.max(0, Math.trunc(Number(exp)) || 0) };
}

/** Posts a report under the address of its place, and fails without one. Null if the user takes it back meanwhile. */
export async function postReport(
  { point, ...report }: Report,
  nextStep: () => void,
  isWanted = () => true,
): Promise<Receipt | null> {
  const address = await MapApi.geocoderGetLocation(point);
  if (!address) throw new Error('The place of the report has no address');
  const { province, city, district } = address.addressComponents;
  const where = { name: placeNameOf(address), lng: point.lng, lat: point.lat, province, city, district };
  const request = new UploadRequest({
    ...report,
    ...where,
    datasource: MobileConstants_.appName,
    remark: '',
  });
  nextStep();
  if (!isWanted()) return null;
  const response = await MyRPC.upload('lnvjmobile/uploaddata', request);
  if (response.status !== 200) throw new Error(`The report was answered with ${response.status}`);
  return { ...readAnswer(await response.text()), address };
}

/** A drive shows what was reported on its way. */
export function markOnDrives({ type, point }: Report): void {
  for (const run of MyLocationInfo.runs) run.markEvent(type, point);
}
