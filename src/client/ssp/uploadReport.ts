import { shell } from '../../platform/shell';
import { SspUploadDataRequest } from '../../shared/model/SspUploadDataRequest';
import type { UUser } from '../../shared/model/UUser';
import { MyNativeProxy } from '../core/MyNativeProxy';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import type { Report } from './report';

export const failedText = '提交失败';

/** By the reply's `status`; any other means that the report is accepted. */
const refusals = new Map([
  [-700, '您拍摄的车辆今天已经被举报过，请避免重复举报。'],
  [304, '提交失败，请重试。'],
]);

/** Posts a complete report. Gives what to tell the user when it wasn't accepted. */
export async function uploadReport(report: Report, user: UUser): Promise<string | null> {
  const [first, second, third] = report.photos;
  const request = new SspUploadDataRequest({
    hphm: report.plate,
    hpzl: report.plateType,
    road: report.road!.name,
    roadid: report.road!.id,
    maplongitude: report.fix!.longitude,
    maplatitude: report.fix!.latitude,
    pic: first!.jpeg,
    pic2: second!.jpeg,
    pic3: third!.jpeg,
    time1: first!.time!,
    time2: second!.time!,
    time3: third!.time!,
    accuracy: report.fix!.accuracy,
    policecode: String(user.userId),
    starttime: report.startTime,
    deviceid: deviceId(),
    usernum: user.phoneNo,
    roadcode: report.road!.code,
    cityvalue: MySession.getCurrentRegionCode(),
  });
  const response = await MyRPC.upload('ssp/uploadData', request);
  if (response.status !== 200) return failedText;
  const { code, status } = await response.json();
  return /^0+$/.test(String(code)) ? (refusals.get(Number(status)) ?? null) : failedText;
}

function deviceId(): string {
  if (!MyNativeProxy.isProductPhone()) return '测试设备XXXX';
  const isBrowser = shell.device.platform.toLowerCase() === 'browser';
  return (!isBrowser && MyNativeProxy.getSdkDevice()) || '未知设备';
}
