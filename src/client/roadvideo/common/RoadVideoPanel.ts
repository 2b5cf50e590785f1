/*
 * Shows one camera in a dialog: first a still picture under a play key, then the video in its
 * place. The card appears at once and is drawn again when the picture's address arrives. A tap
 * asks for the video's link and shows a spinner meanwhile. The fields hold the state, and a change
 * to them shows only after draw().
 */
import './RoadVideoPanel.css';
import { html, nothing, render } from 'lit-html';
import type { AddressAndDeviceInfoV2 } from '../../../shared/model/AddressAndDeviceInfoV2';
import { AnalyticsUtil } from '../../core/AnalyticsUtil';
import { ask } from '../../core/calls';
import { Overlay } from '../../core/ui/dialog/Overlay';
import { panelHead } from '../../core/ui/dialog/panelHead';
import { picturesOf, tellNoVideo, videoOf } from './cameraLinks';
import { VideoUtil } from './VideoUtil';

type Camera = Pick<AddressAndDeviceInfoV2, 'tag' | 'ipaddress' | 'sourcepath'>;

/** One road camera over a map: its picture, and after a tap its video. */
export class RoadVideoPanel extends Overlay {
  private readonly camera: Camera;
  private picture = '';
  private video: HTMLVideoElement | undefined;
  /**
   * Turns further taps away while the link is asked for, and also after an answer without a video.
   * Only a request that brought no answer clears it.
   */
  private isVideoAsked = false;
  private isWaiting = false;

  constructor(camera: Camera) {
    super('RoadVideoPanel');
    this.camera = camera;
  }

  async show(): Promise<void> {
    this.showContent(this.card());
    const pictures = await ask(picturesOf([this.camera]));
    // No answer, no list and no picture all end as an empty string, for which the card leaves out
    // the image but keeps the play key.
    this.picture = pictures?.value?.[0] ?? '';
    this.draw();
  }

  override hide(): this {
    this.video?.pause();
    return super.hide();
  }

  private draw(): void {
    render(this.card(), this.element);
  }

  private card() {
    const still = html`<button class="RoadVideoPanel_picture" aria-label="播放" @click=${() => this.play()}>
      ${this.picture ? html`<img src=${this.picture} alt="" />` : nothing}
      <span><i class=${this.isWaiting ? 'spinner' : 'RoadVideoPanel_play'}></i></span>
    </button>`;
    return html`<section role="dialog">
      ${panelHead(this.camera.tag, () => this.hide())}
      ${this.video ?? still}
    </section>`;
  }

  private async play(): Promise<void> {
    if (this.isVideoAsked) return;
    this.isVideoAsked = this.isWaiting = true;
    this.draw();
    AnalyticsUtil.trackEventChecked('路上', '点击', '路上-路口视频标记查看-播放-(98)');
    const link = await ask(videoOf(this.camera));
    this.isWaiting = false;
    // After a failure the play key has to work again.
    this.isVideoAsked = link !== undefined;
    // The panel may have been closed during the wait. Then no video is made and no message
    // appears.
    if (!this.isShown) return;
    if (link?.value) {
      this.video = VideoUtil.createVideo(link.value);
      VideoUtil.playDeferred(this.video);
    } else if (link) tellNoVideo();
    this.draw();
  }
}
