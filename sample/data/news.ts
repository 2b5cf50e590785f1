/*
 * Builds news cards from a table of rows and hands them out with the code of the service they
 * belong to. `createNews` makes one card with one article per row, adds two more articles to the
 * first card, and then sorts by time. The position of a row sets the card's id, and its title is
 * the key that links it to a picture shape, a table or the picture-only type. A title changed in
 * `rows` must therefore change in `shapes`, `tables` or `pictureOnly` as well.
 */
import { NewsType } from '../../src/shared/_enum/NewsType';
import { ServiceInfo } from '../../src/shared/_enum/ServiceInfo';
import { Article } from '../../src/shared/model/Article';
import { NewsCardWidthArticle } from '../../src/shared/model/NewsCardWidthArticle';
import { daysAgo, timeText } from '../time';
import { crossings, rushHour } from './limits';

interface News {
  /** A code of `ServiceInfo`. */
  readonly service: string;
  /**
   * Carries one article, except for the card of the first row, which has three.
   */
  readonly card: NewsCardWidthArticle;
}

/** The title of a card that is a picture and nothing else. */
const pictureOnly = '礼让斑马线';

/**
 * `days` and `clock` say how long ago the news came out. The text is plain, with sentences ended
 * by "。", which `article` relies on to cut it up.
 */
type Row = [service: string, days: number, clock: string, title: string, text: string];

/**
 * Gives the members short names for use in the rows. A member missing from `ServiceInfo` would be
 * undefined here, and reading its `code` in `rows` would throw while the module loads.
 */
const {
  交管新闻: news,
  车辆违章: fines,
  驾驶证: licence,
  限行管制: limits,
  快撤快赔: claims,
  拍违停: parking,
  学习减分: study,
  交通资讯: advice,
  行车记录: mirror,
  互联驾驶: driving,
  ETC查询缴纳: toll,
  车辆年检: inspection,
  驾驶证换证: renewal,
  随手拍: snap,
} = ServiceInfo;

/**
 * The order counts although the cards are sorted later: ids are 4100 plus the index, and the
 * first, third and fourth rows make up the card with three articles. A row inserted in the middle
 * shifts the ids, and with them the picture addresses, of those after it.
 */
const rows: Row[] = [
  [
    news.code,
    1,
    '10:30',
    '中山路五处路口启用绿波带',
    '即日起，中山路自长滩大道至滨江大桥的五处路口信号灯协调放行。以每小时40公里的速度匀速行驶，可一路绿灯通过。早晚高峰放行时长另行调整。',
  ],
  [
    news.code,
    3,
    '16:00',
    '滨江大桥周末夜间检修',
    '滨江大桥将于本周六22时至周日5时进行伸缩缝检修，期间双向各保留一条车道。请过江车辆绕行新华大桥或者南湖隧道。',
  ],
  [
    news.code,
    6,
    '09:15',
    '全市新增三千个错时停车泊位',
    '机关、学校的停车场在夜间和周末向周边居民开放。开放时段和入口位置可在现场指示牌上查看，超时停放会影响单位正常使用，请按时驶离。',
  ],
  [
    news.code,
    9,
    '14:40',
    '电动自行车上牌服务进社区',
    '江左、江右两区设立十二个流动登记点。车主携带身份证、购车凭证即可办理，当场领取号牌。',
  ],
  [
    news.code,
    13,
    '11:05',
    '雨天行车：先看路面，再看车速',
    '连续降雨后，下穿通道容易积水。遇积水超过半个车轮时不要强行通过，应当绕行并拨打报警电话。车辆熄火后不要再次点火。',
  ],
  [
    news.code,
    18,
    '15:20',
    '和平大道公交专用道调整时段',
    '和平大道公交专用道的专用时段由全天调整为7:00至9:00、17:00至19:00，其余时段社会车辆可以借道行驶。',
  ],
  [
    news.code,
    22,
    '08:50',
    '校园周边护学岗全部到位',
    '新学期全市一百四十所中小学门前设置护学岗。接送学生的车辆请即停即走，不要在斑马线上停车。',
  ],
  [
    news.code,
    29,
    '17:10',
    '交警提醒：货车盲区里别停留',
    '大型货车右转时，驾驶人看不到车身右侧约两米的范围。行人和骑车人应当让货车先行，不要与货车并排等灯。',
  ],
  [
    news.code,
    36,
    '10:00',
    '江底快速通道试通行',
    '南湖隧道完成设备联调，自今日起每天6时至23时试通行，限速每小时60公里，暂不对货车开放。',
  ],
  [
    news.code,
    45,
    '13:35',
    '一批智能斑马线投入使用',
    '行人踏上斑马线时，两侧的地面灯会亮起提醒来车减速。首批八处设在医院和农贸市场门前。',
  ],
  [
    news.code,
    58,
    '09:40',
    '老旧小区周边单行线方案公布',
    '永安路、青泉路等六条支路改为单向通行，路侧增设泊位二百余个。新标志标线施划完成后开始执行。',
  ],
  [
    news.code,
    70,
    '16:25',
    '夏季夜查酒驾行动结束',
    '为期一个月的夜查行动共检查车辆四万余辆。饮酒后请选择代驾或者公共交通，不要心存侥幸。',
  ],
  [
    fines.code,
    4,
    '09:00',
    '电子警察违法可以在线处理',
    '单笔罚款200元以下、记分6分以下的电子警察违法，可以在应用内确认并缴款，缴款后即时解除，无须到窗口排队。',
  ],
  [
    fines.code,
    21,
    '10:20',
    '对违法记录有疑问怎么办',
    '请先查看现场照片。照片与车辆不符的，可以携带行驶证到采集机关申请复核，复核期间不产生滞纳金。',
  ],
  [
    licence.code,
    7,
    '11:30',
    '电子驾驶证全市通用',
    '执法检查、业务办理和租车时都可以出示电子驾驶证。电子证与纸质证具有同等效力。',
  ],
  [
    licence.code,
    33,
    '09:10',
    '记分周期从哪天算起',
    '记分周期从初次领取驾驶证之日起算，每十二个月为一个周期。周期内未记满12分且罚款已缴清的，记分予以清除。',
  ],
  [
    limits.code,
    5,
    '17:30',
    '过江大桥尾号限行说明',
    '每日早晚高峰，过江桥隧按单双日实行尾号限行。当日限行的尾号和时段可以在“路桥限行”中查询。',
  ],
  [
    claims.code,
    10,
    '10:45',
    '小事故三步快撤',
    '没有人员受伤且车辆可以移动的事故：先拍照，再把车移到不妨碍交通的地方，最后在应用内提交照片等待定责。',
  ],
  [
    parking.code,
    12,
    '14:00',
    '怎样拍出有效的违停照片',
    '请拍摄车头、车尾和周边标志三张照片，相邻两张间隔不少于三分钟，并保证号牌清楚可辨。',
  ],
  [
    study.code,
    15,
    '09:25',
    '学习减分活动说明',
    '观看交通安全短片并通过答题后，可以免除一笔3分以下电子眼违法的记分，罚款仍须缴纳。每辆车每年可参加一次。',
  ],
  [
    advice.code,
    2,
    '07:40',
    '今日出行提示',
    '今天多云，气温适宜。新华大道体育场路段19时有演出，预计散场时车流较大，建议乘坐公共交通前往。',
  ],
  [advice.code, 8, '07:40', '今日出行提示', '今天有中雨，能见度较低。请开启示廓灯，保持两倍于平时的车距。'],
  [
    mirror.code,
    11,
    '15:15',
    '行车视频可以作为事故证据',
    '发生事故后，请在后视镜上按一下保存键，前后各十五秒的视频会自动上传，处理事故时可以直接出示。',
  ],
  [
    driving.code,
    4,
    '10:10',
    'Movra后视镜预订开放',
    '预订后凭短信到就近网点安装。后视镜支持行车记录、位置查询和轨迹回放。',
  ],
  [toll.code, 14, '09:50', '路桥通行费账单可在线查询', '绑定车辆后可以查询账户余额和每年的缴费情况，并在线续缴。'],
  [
    inspection.code,
    4,
    '10:30',
    '六年内免检车辆如何领取标志',
    '注册登记六年以内的非营运小型客车，每两年在线申领一次检验标志，无须到检测站。',
  ],
  [
    renewal.code,
    6,
    '09:35',
    '换领驾驶证先体检',
    '驾驶证有效期满前九十日内可以申请换领。请先在指定医院完成体检，结果会自动传送到车辆管理所。',
  ],
  [
    snap.code,
    17,
    '16:50',
    '随手拍月度排行',
    '上月共收到有效举报一千二百余条，其中违停占六成。感谢每一位参与交通管理的市民。',
  ],
  [news.code, 4, '12:00', pictureOnly, ''],
];

/** Pictures of another shape than most, by the titles of their articles. */
const shapes = new Map([
  ['滨江大桥周末夜间检修', 'upright'],
  ['全市新增三千个错时停车泊位', 'square'],
  ['小事故三步快撤', 'upright'],
  ['今日出行提示', 'square'],
]);

/**
 * Texts are put into the markup as they stand, without escaping.
 */
const cells = (name: string, texts: readonly string[]) => texts.map((text) => `<${name}>${text}</${name}>`).join('');
/** Wider than a phone. */
const limitTable = `<table border="1" width="760">
  <tr>${cells('th', ['桥隧', '单日限行尾号', '双日限行尾号', '时段'])}</tr>
  ${crossings
    .map(([name]) => `<tr>${cells('td', [name, '1、3、5、7、9', '0、2、4、6、8', rushHour])}</tr>`)
    .join('')}</table>`;
/**
 * Looked up by title in `article`, which adds the table after the last paragraph.
 */
const tables = new Map([
  ['和平大道公交专用道调整时段', limitTable],
  ['过江大桥尾号限行说明', limitTable],
]);

/**
 * The digest is the text up to its first "。". For the content, each "。" with more text after it
 * ends a paragraph, while the last one is left alone: "甲。乙。" gives the digest "甲。" and the content
 * "<p>甲。</p><p>乙。</p>". The card's id also goes into the picture address, so articles of one card
 * share its number there.
 */
const article = (cardid: number, title: string, text: string) =>
  new Article({
    cardid,
    title,
    digest: `${text.split('。')[0]}。`,
    content: `<p>${text.replace(/。(?=.)/g, '。</p><p>')}</p>${tables.get(title) ?? ''}`,
    // The address names the picture's topic after "url=", and "null" where there is none.
    pictureurl: `/news/picture?url=${cardid}${shapes.has(title) ? `&shape=${shapes.get(title)}` : ''}`,
  });

/** From the newest to the oldest. The newest traffic news is one card with three articles. */
export function createNews(): News[] {
  const cards = rows.map(([service, days, clock, title, text], at) => {
    const id = 4100 + at;
    const time = timeText(daysAgo(days, clock));
    // Set on the cards of one service only, null on the others.
    const spestring = service === driving.code ? 'mvryg' : null;
    const articles = [article(id, title, text)];
    // The type depends on the title alone, not on whether the text is empty.
    const newsType = (title === pictureOnly ? NewsType.纯图片 : NewsType.图文).code;
    return { service, card: new NewsCardWidthArticle({ id, time, newsType, spestring, articles }) };
  });
  // Must be taken before the sort below, which reorders `cards` in place. Here the first card is
  // still that of the first row.
  const [first] = cards;
  // The third and fourth rows keep their own cards, 4102 and 4103, and appear a second time as
  // articles of card 4100. They are built anew with that card's id, so their pictures carry 4100,
  // while the shape still follows the title.
  for (const [, , , title, text] of rows.slice(2, 4)) first.card.articles?.push(article(first.card.id!, title, text));
  // Times are compared as text, which relies on `timeText` writing the larger units first, at a
  // fixed width. The comparison has no result for equal times; no two rows share both day and
  // clock.
  return cards.sort((a, b) => (a.card.time! < b.card.time! ? 1 : -1));
}
