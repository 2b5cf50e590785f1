/*
 * Turns two tables of rows into push messages for one user. Which table a row stands in decides
 * whether its message is unread or read, and from which number its id counts down.
 * `createMessages` puts the unread ones first and keeps the order of the rows; it does not sort by
 * time. Send times are given as days back and a clock time, so they move along with the current
 * day.
 */
import { ReadStatus, UPushMessage } from '../../src/shared/model/UPushMessage';
import { daysAgo, timeText } from '../time';

/**
 * `parms` is a query string with extra values for the message, and may be left out.
 */
type Row = [
  groupId: number,
  pushTypeId: string,
  days: number,
  clock: string,
  title: string,
  text: string,
  parms?: string,
];

/**
 * The rows are built once, when the module loads, and with them the `datetime` of the mirror's
 * message. Its send time is worked out later, in `createMessages`. Both use one day back and
 * 07:52, so change them together.
 */
const unread: Row[] = [
  [
    2,
    'DZY_WFTX',
    5,
    '10:12',
    '车辆违法提醒',
    '您的车辆奥A12345在江左区青年路与永安路交叉口东侧有一条新的违法停车记录，罚款150元，请及时处理。',
  ],
  [
    4,
    'JSZ_QFTX',
    1,
    '08:30',
    '驾驶证清分提醒',
    '您的驾驶证本记分周期将于24日后结束。周期内未记满12分且罚款已缴清的，记分予以清除。',
  ],
  [5, 'JDC_JYTX', 2, '09:00', '车辆检验提醒', '您的车辆奥A12345检验有效期将在46日后到期，请提前预约检验。'],
  [
    10,
    'YCDZ_ZT',
    3,
    '15:47',
    '快撤快赔进度',
    '您提交的事故照片中有一张看不清车牌，请重新拍摄后补充上传。',
    'acid=80730021&acstatus=21',
  ],
  [
    3,
    'XCJL_HSJQD_MVR',
    1,
    '07:52',
    '车辆启动提醒',
    '您的车辆奥A12345已启动，如非本人操作请留意。',
    `imei=866301040070018&datetime=${timeText(daysAgo(1, '07:52')).replace(/\D/g, '')}`,
  ],
  [13, 'XXGZ_TX', 2, '18:05', '施工管制提醒', '建设大桥北引桥夜间养护，22:00至次日5:00双向各留一条车道。'],
  [9, 'ETC_YEBD', 4, '12:20', 'ETC余额提醒', '您的通行账户余额为86.00元，余额不足100元时请及时充值，以免影响通行。'],
  [14, 'PWT_SH', 6, '16:31', '举报审核结果', '您举报的滨江大道违停车辆已审核通过，感谢您参与交通管理。'],
];

/**
 * Grouped by subject rather than by date, with days running 300, 120, 320.
 */
const read: Row[] = [
  [2, 'JSY_WFJK', 95, '11:20', '缴款成功', '车辆奥A12345违法停车的罚款150元已缴清，感谢您的配合。'],
  [2, 'DZY_WFTX', 96, '21:00', '车辆违法提醒', '您的车辆奥A12345在人民路128号门前有一条新的违法停车记录。'],
  [2, 'JSY_WFJK', 169, '09:05', '缴款成功', '车辆奥A12345违反禁令标志的罚款100元已缴清，记1分。'],
  [2, 'DZY_WFTX', 170, '20:10', '车辆违法提醒', '您的车辆奥A12345在中山路与长滩大道交叉口有一条新的违法记录。'],
  [2, 'DZY_WFTX', 243, '19:45', '车辆违法提醒', '您的车辆奥A12345在渡口路88号门前有一条新的违法停车记录。'],
  [2, 'JDC_SCCG1', 300, '10:02', '车辆收藏成功', '车辆奥A6K88B已加入您的关注，有新的违法记录时会提醒您。'],
  [4, 'JSZ_SYTX', 120, '08:30', '驾驶证审验提醒', '您的驾驶证本周期记分未达9分，无须参加审验教育。'],
  [6, 'USER_SMRZ', 320, '14:18', '实名认证成功', '您已通过实名认证，可以在线处理本人名下车辆的交通违法。'],
  [16, 'XXMF_TX', 40, '09:30', '学习减分活动', '参加交通安全学习并答题合格，可免除一笔3分以下电子眼违法的记分。'],
  [12, 'HLJS_DD', 60, '13:00', '后视镜安装完成', '您的Movra后视镜已在江左服务网点安装完成，请激活后使用。'],
  [
    10,
    'YCDZ_ZT',
    12,
    '18:41',
    '快撤快赔进度',
    '您提交的五张事故照片光线太暗，请重新拍摄后补充上传。',
    'acid=80729990&acstatus=21',
  ],
];

/** The messages of the user who has been with the app for longest. */
export function createMessages(): UPushMessage[] {
  // Takes the status first and returns the callback for `map`, so the index starts at 0 again for
  // each table. The eight unread messages get ids 9100 to 9093, the eleven read ones 8100 to 8090.
  // The two ranges stay apart while there are no more than a thousand unread rows.
  const create = (status: { readonly code: number }) => (row: Row, at: number) => {
    // A row without `parms` yields null here rather than undefined.
    const [groupId, pushTypeId, days, clock, title, text, pushParms = null] = row;
    return new UPushMessage({
      pushId: (status === ReadStatus.未读 ? 9100 : 8100) - at,
      groupId,
      pushTypeId,
      pushTime: timeText(daysAgo(days, clock)),
      titleTemplate: title,
      previewTemplate: text,
      contentTemplate: text,
      pushMessage: text,
      pushParms,
      readStauts: status.code,
      errCode: '0',
      loadTime: null,
    });
  };
  return [...unread.map(create(ReadStatus.未读)), ...read.map(create(ReadStatus.已读))];
}
