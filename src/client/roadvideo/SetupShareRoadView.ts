/*
 * Offers two apps through which the link of the current trip can be sent, and settles whether the
 * trip stays shared. A tap builds the link, tries to send it and keeps the result in isShared,
 * which stop() reads when the page ends. The result therefore has to be stored before the page is
 * left. After a try, successful or not, the speed screen opens.
 */
import './SetupShareRoadView.css';
import { html } from 'lit-html';
import { MobileConstants_ } from '../../settings';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { MyNativeProxy } from '../core/MyNativeProxy';
import { MyRPC } from '../core/MyRPC';
import { shareByBrowser } from '../core/ui/shareByBrowser';
import { PhoneView } from '../core/ui/view/PhoneView';
import { MyLocationInfo } from '../location/common/MyLocationInfo';
import { LocationPlace } from '../places';

const text = `我正在使用“${MobileConstants_.appName}”客户端记录我的行程，现在向你分享了当前的位置和行程路况，小伙伴快看看吧。`;

const targets = [
  {
    name: '微信',
    picture: 'weixin',
    label: '行车路况-roadShareWeiXin',
    send: (link: string) => MyNativeProxy.shareToWeixin(text, null, link, false),
  },
  {
    name: 'QQ',
    picture: 'QQ',
    label: '行车路况-roadShareQQfriends',
    send: (link: string) => MyNativeProxy.shareToQQFriends(`${text}#null#${link}`),
  },
];
type Target = (typeof targets)[number];

/** Sends the link of the trip that has just begun to be shared. A trip whose link isn't sent is dropped. */
export class SetupShareRoadView extends PhoneView {
  /**
   * As long as this is false, stop() resets the sharing of the trip.
   */
  private isShared = false;

  override getTitle() {
    return '分享行程';
  }

  override onLoad(): void {
    super.onLoad();
    // A trip whose link nobody has ends with the page.
    if (!MyLocationInfo.sharing) this.goToAfterSlide(new LocationPlace('SetupRoadSpeedView'));
  }

  override stop(): void {
    if (!this.isShared) MyLocationInfo.resetTripSharing();
    super.stop();
  }

  protected override content() {
    const key = (target: Target) => html`<button @click=${() => this.share(target)}>
      <img src="images/xclk/${target.picture}.png" width="61" height="61" alt="" />${target.name}
    </button>`;
    return html`<div class="card flush shareRoad">
      <img src="images/xclk/picture2.png" width="575" height="300" alt="" />
      <h2>分享我的行程</h2>
      <p>通过以下方式分享联系人</p>
      <div class="targets">${targets.map(key)}</div>
    </div>`;
  }

  private share({ label, send }: Target): void {
    AnalyticsUtil.trackEventChecked('行车路况', 'onclick', label);
    const { shareLineName } = MyLocationInfo;
    // Without a line name there is no link to build: the page stays open, though the tap has been
    // counted.
    if (!shareLineName) return;
    // Escapes what an address can't hold, such as Chinese characters, where 中 becomes %E4%B8%AD.
    // The question mark and the equals sign stay, so the query remains readable.
    const url = encodeURI(`${MyRPC.baseUrl}html/ShareDynRoadLine.html?linename=${shareLineName}`);
    // The browser's own sharing is tried only when the native call returns a falsy value. The
    // assignment comes before goBackTo because stop() decides by it.
    this.isShared = send(url) || shareByBrowser({ text, url });
    if (this.isShared) MyLocationInfo.keepTripSharing();
    this.clientFactory.goBackTo(new LocationPlace('SetupRoadSpeedView'));
  }
}
