/*
 * Shows one road event as a card and lets the user like, discuss and share it. The constructor
 * starts five requests, and `read` puts each answer into `echo` and draws the card again, so the
 * panel can be shown before they are answered. `like`, `comment` and `share` start from the card's
 * footer; `like` and `share` change `echo` again, while `comment` leaves for another place and
 * takes the fetched comments along.
 */
import './RoadStatePanel.css';
import { html, nothing, render } from 'lit-html';
import { shell } from '../../../platform/shell';
import type { RoadEventInfo } from '../../../shared/model/AllRoadInfo';
import type { EventPointComment } from '../../../shared/model/EventPointComment';
import { AnalyticsUtil } from '../../core/AnalyticsUtil';
import { ask, send } from '../../core/calls';
import { clientFactory } from '../../core/MyFactoryImpl';
import { MyRPC } from '../../core/MyRPC';
import { Overlay } from '../../core/ui/dialog/Overlay';
import { panelHead } from '../../core/ui/dialog/panelHead';
import { SharePopPanel } from '../../core/ui/dialog/SharePopPanel';
import { LocationPlace } from '../../places';
import { listed } from '../listed';
import { tucaoParam } from '../params';
import { pressImage } from '../pressImage';
import { EventType } from './EventType';
import { durationText, picturesOf, shareCountText, shareText, titleOf } from './eventTexts';
import { PictureWall } from './PictureWall';

const count = (label: string) => AnalyticsUtil.trackEventChecked('行车路况', '点击', label);
const keyImage = (normal: string, pressed: string) =>
  pressImage(`images/2.0/lsh/${normal}.png`, `images/2.0/lsh/${pressed}.png`, 22);

/** What drivers have made of an event. */
interface Echo {
  /**
   * Null until the server has answered, and then it goes to the comment screen as an empty list.
   * The counts below are drawn as 0 while they are null.
   */
  comments: readonly EventPointComment[] | null;
  commentCount: number | null;
  shares: number | null;
  likes: number | null;
  isLiked: boolean | null;
}

/** One road event over a map, with its likes, comments and shares. The screen that opens the panel also hides it. */
export class RoadStatePanel extends Overlay {
  private readonly event: RoadEventInfo;
  private readonly takeBackKey: () => boolean;
  private readonly wall = new PictureWall();
  private readonly echo: Echo = { comments: null, commentCount: null, shares: null, likes: null, isLiked: false };
  /**
   * True while a like is on its way to the server. The card already shows it as given, and `like`
   * sends no second one.
   */
  private isLiking = false;

  /** `takeBackKey` answers true when the screen has something to end before the panel closes. */
  constructor(event: RoadEventInfo, takeBackKey = () => false) {
    super('RoadStatePanel');
    this.event = event;
    this.takeBackKey = takeBackKey;
    // The listener also hears taps that bubble up from the card. Only a tap on the overlay's own
    // element, outside the card, closes the panel.
    this.element.addEventListener('click', ({ target }) => target === this.element && this.hide());
    const [user, id] = [MyRPC.user(), event.eventId];
    // The reads aren't awaited: they run side by side, and an unanswered one leaves the others'
    // results visible.
    this.read('comments', user.getXclkComment(id, 0));
    this.read('commentCount', user.getXclkCommentCount(id));
    this.read('shares', user.getXclkShareSum(id));
    this.read('likes', user.getZanValue(id));
    this.read('isLiked', user.getZanState(id, shell.device.uuid));
  }

  show(): void {
    this.showContent(this.card());
    // `EventMarkers` keeps the panel and shows it again later, so the number of shares is asked
    // for anew each time. The other values stay as they were read.
    this.read('shares', MyRPC.user().getXclkShareSum(this.event.eventId));
  }

  override hide(): this {
    // The picture wall is an overlay of its own and would stay open if just the panel were hidden.
    this.wall.hide();
    return super.hide();
  }

  override onBackButtonPressed(): void {
    // A key press that `takeBackKey` has used up must not close the panel as well, so the card is
    // shown again.
    if (this.takeBackKey()) this.showContent(this.card());
    else this.hide();
  }

  /**
   * Answers may come in while the panel is hidden. This fills the element without calling
   * `showContent`, so a late answer doesn't open the panel.
   */
  private draw(): void {
    render(this.card(), this.element);
  }

  private card() {
    const { event, echo, isLiking } = this;
    // A like counts as soon as it is tapped. With 4 likes the card shows 4 + 1 while the request
    // runs; success stores 5 and ends `isLiking`, so the number stays, and a failure brings back
    // 4.
    const isLiked = isLiking || Boolean(echo.isLiked);
    // The card has room for four small pictures, but a tap on them hands all of the event's
    // pictures in full size to the wall.
    const thumbnails = picturesOf(event, 'thumbnail').slice(0, 4);
    const photos = html`<button class="RoadStatePanel_photos" aria-label="查看照片"
      @click=${() => this.wall.show(picturesOf(event, 'full'))}>
      ${thumbnails.map((address) => html`<img src=${address} alt="" />`)}
    </button>`;
    return html`<section role="dialog" aria-modal="true">
      ${panelHead(titleOf(event), () => this.hide(), EventType.byCode(event.type)?.marker)}
      <div class="RoadStatePanel_body">
        ${thumbnails.length ? photos : nothing}
        <div class="RoadStatePanel_texts">
          <h3>${event.eventName}</h3>
          <p>${event.eventContent}</p>
          <time>${durationText(event)}</time>
        </div>
      </div>
      <footer>
        <button aria-label="点赞" aria-pressed=${isLiked} @click=${() => this.like()}>
          ${isLiked ? keyImage('good2', 'good2') : keyImage('good', 'good1')}${(echo.likes ?? 0) + Number(isLiking)}
        </button>
        <button aria-label="评论" @click=${() => this.comment()}>${keyImage('talk', 'talk1')}${echo.commentCount ?? 0}</button>
        <button aria-label="分享" @click=${() => this.share()}>${keyImage('share3', 'share6')}${shareCountText(echo.shares)}</button>
      </footer>
    </section>`;
  }

  private async like(): Promise<void> {
    const { echo } = this;
    count('路上-查看路况事件-点赞-(107)');
    // A repeated tap has been counted for the statistics by now, but sends nothing.
    if (echo.isLiked || this.isLiking) return;
    this.isLiking = true;
    this.draw();
    // A missing answer and a false `value` are treated alike: the like is taken back from the
    // card, and the user can try again.
    const added = await send(() => MyRPC.user().addZanValue(this.event.eventId, shell.device.uuid), { about: this });
    this.isLiking = false;
    if (added?.value) {
      echo.isLiked = true;
      echo.likes = (echo.likes ?? 0) + 1;
    }
    this.draw();
  }

  private comment(): void {
    count(`行车路况-${titleOf(this.event)}事件查看-吐槽`);
    // The event and its comments are stored before `goTo`, so that they are in place when the next
    // screen starts. `listed` turns null into an empty list and drops gaps.
    clientFactory.putParam(tucaoParam, { comments: listed(this.echo.comments), eventInfo: this.event });
    clientFactory.placeController.goTo(new LocationPlace('SetupStatusTucaoView'));
  }

  /** The phone doesn't tell whether anything was shared in the end: opening the sheet counts. */
  private share(): void {
    count('路上-查看路况事件-分享-(109)');
    const linkUrl = SharePopPanel.appAddress();
    // The last picture goes with the share; it is undefined for an event without pictures.
    const imageUrl = picturesOf(this.event, 'thumbnail').at(-1);
    SharePopPanel.show({ text: shareText(this.event, linkUrl), linkUrl, imageUrl });
    this.read('shares', MyRPC.user().addXclkShareSum(this.event.eventId));
  }

  /**
   * `K` ties the name of the field to the type of its answer, so a call can't be stored under a
   * field of another type.
   */
  private async read<K extends keyof Echo>(what: K, call: Promise<Echo[K]>): Promise<void> {
    // The answer comes wrapped in an object, so 0 and false are stored like other values. Without
    // an answer the field keeps what it had.
    const answer = await ask(call);
    // A like that was given meanwhile stays.
    if (!answer || (what === 'isLiked' && this.echo.isLiked)) return;
    this.echo[what] = answer.value;
    this.draw();
  }
}
