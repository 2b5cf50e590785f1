import './SelfUploadPopupPanel.css';
import { html, nothing } from 'lit-html';
import type { Marker } from '../../../platform/map';
import type { MyEventPointReleaseInfo } from '../../../shared/model/cb/MyEventPointReleaseInfo';
import { clientFactory } from '../../core/MyFactoryImpl';
import { MyShellEventManager } from '../../core/MyShellEventManager';
import { InfoWindow } from '../../core/map/InfoWindow';
import { markerCard } from '../../core/map/markerCard';
import { jpegAddress } from '../../core/ui/photo/photoTile';
import { StringUtil } from '../../core/util/StringUtil';
import { HomePlace } from '../../places';
import { timeText, titleOf } from './eventTexts';

/** The popup comes with a delay: a second tap of an impatient user must not close it again. */
const guardTime = 1000;

/** One of the user's own reports, above its marker. */
export class SelfUploadPopupPanel extends InfoWindow {
  private shownAt = 0;

  showAboveMarker(marker: Marker, event: MyEventPointReleaseInfo): void {
    const { picture, eventName, startTime } = event;
    const photo = html`<img src=${jpegAddress(picture ?? '')} width="50" height="60" alt="照片" />`;
    const body = html`<div class="SelfUploadPopupPanel">
      ${StringUtil.isEmpty(picture) ? nothing : photo}
      <p>${eventName}<time>${timeText('MM-dd HH:mm', startTime)}</time></p>
    </div>`;
    this.close();
    this.show(
      marker,
      markerCard(`上报${titleOf(event)}`, body, () => this.close()),
    );
    this.shownAt = Date.now();
    MyShellEventManager.pushOneShotBackHandler(this);
  }

  /** A tap beside it. */
  override hide(): void {
    if (Date.now() - this.shownAt >= guardTime) this.close();
  }

  close(): void {
    super.hide();
    MyShellEventManager.removeOneShotBackHandler(this);
  }

  /** Leaves the map as well. */
  onBackButtonPressed(): void {
    this.close();
    setTimeout(() => clientFactory.goBack() || clientFactory.placeController.goTo(new HomePlace()));
  }
}
