/*
 * Builds three sections of sample chat content (messages, news with a position, and insurance) out
 * of fixed model objects. Each section is a pair of heading and content, which the page that
 * imports the list takes apart and draws in order. The models are made once on import, and one
 * quote serves both the chat box and the two price widgets. Nothing is rendered here; the
 * templates only wait for that page.
 */
import { html } from 'lit-html';
import { NewsType } from '../../src/shared/_enum/NewsType';
import { RemindEnum } from '../../src/shared/_enum/RemindEnum';
import { Article } from '../../src/shared/model/Article';
import { Activityinfo } from '../../src/shared/model/insurance/Activityinfo';
import { InsurePriceResp } from '../../src/shared/model/insurance/InsurePriceResp';
import { Insureuser } from '../../src/shared/model/insurance/Insureuser';
import { Org } from '../../src/shared/model/insurance/Org';
import { NewsCard } from '../../src/shared/model/NewsCard';
import { UPushMessage } from '../../src/shared/model/UPushMessage';
import { HsjLastPointInfo } from '../../src/shared/model/wzcx/HsjLastPointInfo';
import '../../src/client/core/chat/chat.css';
import { chatBox, replyMsgPanel, sendMsgPanel } from '../../src/client/core/chat/chatBox';
import { headImage, userHeadImage } from '../../src/client/core/chat/headImage';
import { newsCardWidget } from '../../src/client/core/chat/newsCardWidget';
import { pushMsgWidget } from '../../src/client/core/chat/pushMsgWidget';
import { mButton } from '../../src/client/core/ui/form/mButton';
import { ErrorPanel } from '../../src/client/insurance/ErrorPanel';
import { enquiryBox, quoteBox } from '../../src/client/insurance/insuranceBoxes';
import { managerInfoWidget } from '../../src/client/insurance/managerInfoWidget';
import { quotedPriceWidget } from '../../src/client/insurance/quotedPriceWidget';
import { positionCardWidget } from '../../src/client/wzcx/positionCardWidget';

const accident = new UPushMessage({
  groupId: RemindEnum.快撤快赔.groupId,
  titleTemplate: '照片审核未通过',
  contentTemplate: '您3月8日提交的事故照片看不清车牌。\n请在24小时内重新拍摄。',
  pushParms: 'acid=123&acstatus=21',
  pushTime: '2015-03-08 09:05:00',
});

/**
 * The articles differ only in title and picture. Counting from 1 matters: the picture route turns
 * a seed of 0 into 1, so addresses 0 and 1 would show the same street. The position card further
 * down uses 4 and so gets a street of its own.
 */
const articles = ['滨江大桥周六夜间封闭施工', '三环线南段限速调整为每小时七十公里', '驾驶证换证可以在线预约'].map(
  (title, at) =>
    new Article({
      cardid: 1,
      title,
      digest: '3月14日22时至次日6时，滨江大桥双向封闭，请绕行解放路。',
      pictureurl: `/news/picture?url=${at + 1}`,
    }),
);
const news = Object.assign(new NewsCard(), { id: 1, newsType: NewsType.图文.code });

const quote = new InsurePriceResp({
  totalMoney: '3878',
  createTime: '2015-03-04 10:20:00',
  insureName: '方亦柔',
  imageUrl: '/sample/head',
});

/**
 * The optional title decides two fields at once. With one, the manager is enabled and carries an
 * activity; without one, or with an empty one, enabled is false and the activity is null. The two
 * calls below show one manager of each kind.
 */
const manager = (displyName: string, distance: number, address: string, title?: string) =>
  new Insureuser({
    displyName,
    distance,
    serviceCustomernum: '326',
    headMediapath: '/sample/head',
    enabled: Boolean(title),
    org: new Org({ address }),
    activityInfo: title ? new Activityinfo({ title }) : null,
  });

/**
 * The arguments are gathered into an array, which lit-html draws in the order given, so the order
 * of arguments is the order of the conversation.
 */
const chat = (...rows: unknown[]) => html`<div class="chat_rows">${rows}</div>`;

/**
 * The const assertion keeps each entry a tuple of name and content, which the destructuring in the
 * page relies on for its types.
 */
export const chatSections = [
  [
    'Chat',
    chat(
      pushMsgWidget(accident),
      sendMsgPanel('这笔违法可以在手机上缴款吗？', '10:21'),
      replyMsgPanel('可以。请在“违法查询”中点“办理”，选择本人银行卡缴款即可。'),
    ),
  ],
  [
    'News, position',
    chat(
      newsCardWidget(news, articles, '昨天  09:05'),
      positionCardWidget(new HsjLastPointInfo(), '您的车辆停在中山路8号附近', '/news/picture?url=4', '10:21'),
    ),
  ],
  [
    'Insurance',
    html`${chat(
      chatBox('right', userHeadImage(), enquiryBox('奥A12345', '13800000000', '林一诺')),
      chatBox('left', headImage('/sample/head'), quoteBox(quote)),
    )}
    ${quotedPriceWidget(quote)} ${quotedPriceWidget(quote)}
    ${[
      manager('方亦柔', 850, '江左区中山路160号', '续保送道路救援'),
      manager('纪云舟', 12_345, '江右区和平大道145号行安财险和平大道营业部二楼'),
    ].map(managerInfoWidget)}
    ${mButton('ErrorPanel', () => ErrorPanel.show(() => {}))}`,
  ],
] as const;
