/*
 * Shows one article taken from a parameter, in two forms. Service news get a heading, a picture
 * and, if they have a card id, a button for sharing; traffic news show just their content. A
 * marked card also offers a booking, and the way back depends on the kind of news and on whether a
 * payment has gone through.
 */
import './SetupNewsDetailView.css';
import { html, nothing } from 'lit-html';
import { pictureOf } from '../core/chat/newsCardWidget';
import { MyRPC } from '../core/MyRPC';
import { shown } from '../core/ui/content';
import { SharePopPanel } from '../core/ui/dialog/SharePopPanel';
import { richText } from '../core/ui/richText';
import { PhoneView } from '../core/ui/view/PhoneView';
import { HomePlace, PreOrderPlace, XcjlPlace } from '../places';
import { icon } from './icons';
import { fromPaySuccessParam, newsDetailParam } from './params';

/** The mark of a card that offers the smart mirror. */
const mirrorMark = 'mvryg';

/** An article of the traffic news, or of a service's news, which can be shared. */
export class SetupNewsDetailView extends PhoneView {
  /**
   * Without an article the fallback leads to the news list; content() and getTitle() must still
   * cope with the missing value.
   */
  private readonly news = this.requiredParam(newsDetailParam, () => this.goTo(new HomePlace('SetupNewsCardView')));

  override getTitle() {
    return this.news?.isServiceNews ? '服务新闻' : '交管新闻';
  }

  override init(): void {
    super.init();
    this.takeBack(() => this.leave());
  }

  protected override content() {
    if (!this.news) return nothing;
    const { article, isServiceNews, mark } = this.news;
    const { title, content, cardid } = article;
    const picture = pictureOf(article);
    // Built at each drawing but run only on a tap. An empty title is replaced by a general
    // sentence, so the shared message has a text.
    const share = () =>
      SharePopPanel.show({
        type: 'news',
        text: title || '我分享了一篇交通资讯给你',
        imageUrl: picture,
        linkUrl: `${MyRPC.baseUrl}html/ShareNewsDetail.html?id=${cardid}`,
      });
    return html`<article class="newsDetail">
      ${isServiceNews ? html`<h2>${shown(title)}</h2>` : nothing}
      ${isServiceNews && picture ? html`<img src=${picture} alt="" />` : nothing}
      <div class="newsDetail_content selectable">${richText(content)}</div>
      ${mark === mirrorMark ? html`<button class="primary" @click=${() => this.book()}>立即预订</button>` : nothing}
      ${
        isServiceNews && cardid !== null
          ? html`<button class="secondary newsDetail_share" @click=${share}>${icon.share}分享</button>`
          : nothing
      }
    </article>`;
  }

  private book(): void {
    this.goTo(new PreOrderPlace('SetupPreOrderQueryView'));
  }

  private leave(): void {
    // Read before it is cleared: the mark counts for one leaving only, and a later article must
    // not inherit it.
    const hasBooked = this.param(fromPaySuccessParam);
    this.putParam(fromPaySuccessParam, null);
    if (!this.news?.isServiceNews) this.goTo(new HomePlace('SetupNewsCardView'));
    else if (hasBooked) this.goTo(new XcjlPlace('SetupXcjlServiceView'));
    else this.clientFactory.goBack();
  }
}
