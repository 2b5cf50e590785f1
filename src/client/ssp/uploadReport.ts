/*
 * Turns a report into a request and hands it to `upload`, together with the steps for its outcome.
 * The report must have a road, a fix and three photos with times: the `!` marks check nothing at
 * run time, so `SetupPwtView.submit` tests all this first.
 */
import { shell } from '../../platform/shell';
import { SspUploadDataRequest } from '../../shared/model/SspUploadDataRequest';
import type { UUser } from '../../shared/model/UUser';
import { clientFactory } from '../core/MyFactoryImpl';
import { MyNativeProxy } from '../core/MyNativeProxy';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { Refusal, upload } from '../core/uploads';
import { CameraPlace } from '../places';
import { endReport, type Report, startTime } from './report';

/** By the reply's `status`; any other means that the report is accepted. */
const refusals = new Map([
  [-700, '您拍摄的车辆今天已经被举报过，请避免重复举报。'],
  [304, '提交失败，请重试。'],
]);

/** Sends a complete report as it is now. */
export function uploadReport(report: Report, user: UUser): Promise<void> {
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
    starttime: startTime(report),
    deviceid: deviceId(),
    usernum: user.phoneNo,
    roadcode: report.road!.code,
    cityvalue: MySession.getCurrentRegionCode(),
  });
  // The function itself is passed as the first argument, the same one that the view gives to
  // `followUpload` and `uploadForm`.
  return upload(uploadReport, {
    name: '拍违停',
    wait: '正在提交...',
    post: () => post(request),
    keep: endReport,
    leadOn: () => clientFactory.placeController.goTo(new CameraPlace('SetupSspSubmitSuccessView')),
    done: () => '举报成功',
    failed: '提交失败',
  });
}

async function post(request: SspUploadDataRequest): Promise<void> {
  const response = await MyRPC.upload('ssp/uploadData', request);
  // For any other HTTP status the body isn't read; a code such as `HTTP 502` then fails the test
  // below.
  const { code, status } = response.status === 200 ? await response.json() : { code: `HTTP ${response.status}` };
  // Passes 0 as well as 000. A `Refusal` carries its own text for the user, while this is a plain
  // error.
  if (!/^0+$/.test(String(code))) throw new Error(`The report was refused: ${code}`);
  const refusal = refusals.get(Number(status));
  if (refusal) throw new Refusal(refusal);
}

function deviceId(): string {
  if (!MyNativeProxy.isProductPhone()) return '测试设备XXXX';
  const isBrowser = shell.device.platform.toLowerCase() === 'browser';
  // A browser, or a phone that gives no id, gets the fixed text.
  return (!isBrowser && MyNativeProxy.getSdkDevice()) || '未知设备';
}
