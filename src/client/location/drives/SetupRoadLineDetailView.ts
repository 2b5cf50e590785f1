/*
 * Draws one recorded drive on a map and lets the user share a picture of it. The drive comes in as
 * a parameter; without it the screen falls back to the list, and `onMap` draws nothing. The track
 * is drawn at once, while the events of the day follow when the server answers. Their list and
 * panels are closed when the screen ends.
 */
import './SetupRoadLineDetailView.css';
import { html } from 'lit-html';
import type { GeoMap } from '../../../platform/map';
import { MobileConstants_ } from '../../../settings';
import { MyNativeProxy } from '../../core/MyNativeProxy';
import { MapView } from '../../core/map/MapView';
import { SharePopPanel } from '../../core/ui/dialog/SharePopPanel';
import { rootPanel } from '../../core/ui/root';
import { LocationPlace } from '../../places';
import { roadLineParam } from '../params';
import { DayEvents } from './DayEvents';
import { drawRoadLine } from './drawRoadLine';

/** In px: the width of the header's two buttons together, and of a character. */
const buttonsWidth = 156;
const characterWidth = 20;

/** One recorded drive on the map, with what happened along it that day. */
export class SetupRoadLineDetailView extends MapView {
  private readonly line = this.requiredParam(roadLineParam, () => this.openList());

  override getTitle() {
    const { startAddress, endAddress } = this.line ?? {};
    // A missing street is replaced by the other one, and without both the general title stands.
    const title = [startAddress || endAddress, endAddress || startAddress].filter(Boolean).join('--') || '我的路线';
    // On a panel 360 px wide 204 px are left: 10 characters take 200 and fit, 11 take 220 and
    // don't.
    const fits = title.length * characterWidth < rootPanel.clientWidth - buttonsWidth;
    return fits ? title : html`<span class="roadLineDetail_longTitle">${title}</span>`;
  }

  override init(): void {
    super.init();
    this.takeBack(() => this.openList());
    this.setHeaderRightWidget(html`<button aria-label="分享" @click=${share}>
      <img src="images/xclk/share7.png" width="44" height="44" alt="" />
    </button>`);
  }

  protected onMap(map: GeoMap): void {
    if (!this.line) return;
    map.addCopyrightLogo(0);
    map.enableScrollWheelZoom();
    drawRoadLine(map, this.line);
    const events = new DayEvents();
    // Registered before the request goes out, so leaving early is covered as well.
    this.atEnd(() => events.close());
    events.load(map, this.line);
  }

  private openList(): void {
    this.clientFactory.goBackTo(new LocationPlace('SetupMyRoadLineView'));
  }
}

function share(): void {
  MyNativeProxy.takeScreenShot(0);
  SharePopPanel.show({
    text: `我使用“${MobileConstants_.appName}”客户端记录了我的路线，你们也来用用吧。`,
    linkUrl: SharePopPanel.appAddress(),
    // The phone's word for the picture that it has just taken.
    imageUrl: 'localPic',
  });
}
