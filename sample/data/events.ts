import { UploadType } from '../../src/shared/_enum/UploadType';

const { 施工, 事故, 拥堵, 语音 } = UploadType;

/** What happens on the roads: its kind, where, since when and for how long in minutes, and how many photos show it. */
export const eventRows: [
  kind: { readonly code: number },
  place: string,
  text: string,
  since: number,
  length: number,
  pictures: number,
][] = [
  [事故, '中山路与人民路交叉口', '两车追尾，占用由西向东外侧车道，交警已到场。', 18, 50, 2],
  [拥堵, '滨江大桥西引桥', '过江方向车流量大，平均时速不到10公里。', 26, 90, 1],
  [施工, '青年路与永安路交叉口', '人行道整治，外侧车道临时封闭。', 4 * 1440, 15 * 1440, 1],
  [拥堵, '解放路与长滩大道交叉口', '学校放学，接送车辆较多，请减速慢行。', 12, 40, 0],
  [事故, '和平大道与滨河路交叉口', '小客车与电动自行车刮擦，右转车道缓行。', 35, 60, 3],
  [施工, '南湖大道与书院路交叉口', '积水点改造，保留一条车道通行。', 6 * 1440, 15 * 1440, 2],
  [语音, '建设大道与人民路交叉口', '路口信号灯故障，有交警指挥。', 9, 45, 1],
  [拥堵, '新华大道与滨江大道交叉口', '体育场散场，车辆排队约600米。', 7, 60, 1],
  [事故, '东山大道与建设大道交叉口', '货车故障停在慢车道，等待拖移。', 44, 90, 1],
];
