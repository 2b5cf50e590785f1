import { DateUtil } from '../../src/shared/util/DateUtil';

/** Who uses the measured phones. */
export const userId = 10001;

/** The item of a service whose pushed messages the user has read: one every two hours, up to yesterday. */
export function storedPushes(type: string, groupId: number, count: number): Record<string, string> {
  const readPushMsgs = Array.from({ length: count }, (_, at) => ({
    groupId,
    pushId: 90_000 + at,
    readStauts: 1,
    userId,
    contentTemplate: `您的车辆奥A12345有一条新的记录${at}，请您及时查看。`,
    errCode: '0',
    previewTemplate: '您有一条新的记录，请您及时查看',
    pushMessage: `您的车辆奥A12345有一条新的记录${at}，请您及时查看。`,
    pushParms: `hphm=奥A12345&id=${90_000 + at}`,
    pushTime: DateUtil.formatDateTime(new Date(Date.now() - (22.5 + 2 * (count - at)) * 3_600_000)),
    pushTypeId: 'XCJL_TZ',
    titleTemplate: '新的记录',
    loadTime: String(Date.now()),
  }));
  const key = JSON.stringify({ appSource: 'Lunvik', city: 'Vessa市', type, userId: String(userId) });
  return { [`LocalPushMsgInfoStore.${key}`]: JSON.stringify({ readPushMsgs }) };
}
