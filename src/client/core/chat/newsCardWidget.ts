/*
 * Turns a news card and its articles into a chat row, and handles the taps on it. The card's type
 * picks the layout, and the layout gets its two taps as callbacks, so it knows neither the card
 * nor the service. Opening an article leaves a parameter for the detail screen and goes there,
 * while enlarging a picture stays in the chat. Both taps are counted under the service's name, or
 * under the traffic news where that name is null.
 */
import './newsCardWidget.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import { NewsType } from '../../../shared/_enum/NewsType';
import type { Article } from '../../../shared/model/Article';
import type { NewsCard } from '../../../shared/model/NewsCard';
import { newsDetailParam } from '../../home/params';
import { HomePlace } from '../../places';
import { AnalyticsUtil } from '../AnalyticsUtil';
import { clientFactory } from '../MyFactoryImpl';
import { MySession } from '../MySession';
import { MyShellEventManager } from '../MyShellEventManager';
import { shown } from '../ui/content';
import { Dialogs } from '../ui/dialog/Dialogs';
import { PhotoMessageDialog } from '../ui/dialog/specialDialogs';
import { icon } from '../ui/icons';
import { timeText } from './chatTime';

/**
 * The news of one card. In a service's chat `serviceName` says whose it is; the list of traffic news
 * gives none. `articles` may hold those of other cards, too.
 */
export function newsCardWidget(
  card: NewsCard,
  articles: readonly Article[],
  time: string,
  serviceName: string | null = null,
) {
  const content = cardContent(
    card.newsType,
    articles.filter(({ cardid }) => cardid === card.id),
    {
      open: (article) => openArticle(card, article, serviceName),
      enlarge(picture) {
        count(card, serviceName);
        PhotoMessageDialog.show(picture, { turnsWide: false });
      },
    },
  );
  // The time is drawn even when the card yields no content, as with an unknown type or no matching
  // article.
  return html`${timeText(time)}${content ? html`<article class="newsCard">${content}</article>` : nothing}`;
}

/** The server names an article's picture after "url=", and "null" there when it has none. */
export function pictureOf({ pictureurl }: Article): string | null {
  // Only the test looks behind "url=": "p?url=null" gives null, but "p?url=a.jpg" comes back
  // whole. An address without "url=" is kept too, and an empty one becomes null.
  return pictureurl?.split('url=')[1] === 'null' ? null : pictureurl || null;
}

interface Taps {
  readonly open: (article: Article) => void;
  readonly enlarge: (picture: string) => void;
}

function cardContent(
  newsType: number | null,
  [first, ...others]: readonly Article[],
  { open, enlarge }: Taps,
): TemplateResult | undefined {
  if (!first) return undefined;
  const picture = pictureOf(first);
  switch (newsType) {
    case NewsType.纯文本.code:
      return html`<p class="newsCard_text">${shown(first.content)}</p>`;
    case NewsType.纯图片.code:
      return html`<button aria-label="查看大图" @click=${() => picture && enlarge(picture)}>${wide(picture)}</button>`;
    case NewsType.图文.code:
      // The first article leads with its large picture. Alone it also shows its digest and the
      // hint to read on; of three articles, the other two follow as rows with small pictures, each
      // opening its own article.
      return html`<button @click=${() => open(first)}>
          <b class="newsCard_title">${shown(first.title)}</b>
          ${wide(picture)}
          ${others.length ? nothing : html`<span class="newsCard_text">${shown(first.digest)}</span>${more}`}
        </button>
        ${others.map(
          (article) => html`<button class="newsCard_row" @click=${() => open(article)}>
            <span>${shown(article.title)}</span>${small(pictureOf(article))}
          </button>`,
        )}`;
    default:
      return undefined;
  }
}

const more = html`<span class="newsCard_more">查看全文${icon.chevronRight}</span>`;
const wide = (picture: string | null) =>
  picture ? html`<img class="newsCard_picture" src=${picture} alt="" />` : nothing;
const small = (picture: string | null) =>
  picture ? html`<img src=${picture} width="45" height="45" alt="" />` : nothing;

/**
 * The network is checked before counting, so a tap that opens nothing is not counted. The
 * parameter is put before `goTo`, so that it is there when the screen starts.
 */
function openArticle(card: NewsCard, article: Article, serviceName: string | null): void {
  if (!MyShellEventManager.isOnline) {
    Dialogs.alert('系统提示', '请检查您的网络连接后重试...');
    return;
  }
  count(card, serviceName);
  clientFactory.putParam(newsDetailParam, { article, isServiceNews: serviceName !== null, mark: card.spestring });
  clientFactory.placeController.goTo(new HomePlace('SetupNewsDetailView'));
}

/**
 * Null alone means the traffic news: an empty service name would still be counted as a service's.
 */
function count({ id }: NewsCard, serviceName: string | null): void {
  const label =
    serviceName === null
      ? '交管新闻-查看新闻详情-(42)'
      : `${serviceName}-服务新闻详情[${id}][${MySession.getCurrentCity()}]-(7)`;
  AnalyticsUtil.trackEventChecked(serviceName ?? '交管新闻', '点击', label);
}
