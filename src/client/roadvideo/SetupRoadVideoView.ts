/*
 * Plays the video of the camera found in videoCameraParam. Loading asks for the link, wraps it in
 * a video element and draws again, so until then the box above the two notes is empty. Leaving
 * pauses the video and records in prefersVideoParam that this screen has been used.
 */
import './SetupRoadVideoView.css';
import { html } from 'lit-html';
import { ask } from '../core/calls';
import { formNote } from '../core/ui/form/formNote';
import { PhoneView } from '../core/ui/view/PhoneView';
import { RoadVideoPlace } from '../places';
import { tellNoVideo, videoOf } from './common/cameraLinks';
import { VideoUtil } from './common/VideoUtil';
import { prefersVideoParam, videoCameraParam } from './params';

/** The video of a tag's first camera. */
export class SetupRoadVideoView extends PhoneView {
  private readonly camera = this.param(videoCameraParam);
  private video: HTMLVideoElement | undefined;

  override getTitle() {
    return this.camera?.tag ?? '实时路况';
  }

  override async onLoad() {
    super.onLoad();
    // Without a camera or an answer the page stays as it is. An answer whose value is null means
    // that there is no video, and only that brings up the message.
    const found = this.camera && (await ask(videoOf(this.camera)));
    if (!found) return;
    if (!found.value) return tellNoVideo();
    this.video = VideoUtil.createVideo(found.value);
    // The start waits in a timer, which gives the drawing below its turn first: a video that isn't
    // connected to the page by then isn't started.
    VideoUtil.playDeferred(this.video);
    this.draw();
  }

  override stop(): void {
    super.stop();
    this.video?.pause();
    this.putParam(prefersVideoParam, true);
  }

  protected override content() {
    return html`<div class="roadVideo">${this.video}</div>
      ${formNote('*由于网络传输等问题，有可能造成路况视频无法播放及延时等问题。')}
      ${formNote('*视频文件流量比较大，建议在WiFi下使用。')}`;
  }

  protected override footer() {
    const openHome = () => this.clientFactory.goBackTo(new RoadVideoPlace('SetupRoadVideoHomeView'));
    return html`<button class="roadVideo_others" @click=${openHome}>
      浏览其他路口视频<img src="images/xclk/jiantouyou.png" width="60" height="60" alt="" />
    </button>`;
  }
}
