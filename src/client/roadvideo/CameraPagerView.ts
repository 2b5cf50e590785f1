import './CameraPagerView.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import { MobileConstants_ } from '../../settings';
import { ask } from '../core/calls';
import { SharePopPanel } from '../core/ui/dialog/SharePopPanel';
import { Pager } from '../core/ui/view/Pager';
import { PhoneView } from '../core/ui/view/PhoneView';
import { RoadVideoPlace } from '../places';
import { type Camera, picturesOf, tellNoVideo, videoOf } from './common/cameraLinks';
import { VideoUtil } from './common/VideoUtil';
import { countTap } from './rules';

/** A finger that moves less is tapping. */
const slop = 8;

const keyImage = (name: string) => html`<img src="images/route/roadvideo/${name}.png" width="20" height="20" alt="" />`;

/** Some cameras' pictures to swipe through; a key shows the video of the one in the middle. */
export abstract class CameraPagerView<C extends Camera & { readonly title: string | null }> extends PhoneView {
  protected override swipeBack = false;
  protected cameras: readonly C[] = [];
  /** In the order of the cameras. */
  protected pictures: readonly string[] = [];
  /** A video that is still on its way belongs to the camera that was left. */
  protected readonly pager = new Pager(() => (this.isVideoMode ? this.showPictures() : this.draw()));
  protected isLoading = true;
  private hasFailed = false;
  /** How a switch to the pictures and to the video is counted. */
  protected abstract readonly labels: { readonly pictures: string; readonly video: string };
  private isVideoMode = false;
  private video: HTMLVideoElement | null = null;
  /** Where a finger came down on the video. */
  private downAt = 0;
  /** Counts the requests: the user may switch again before an answer has come. */
  private lastRequest = 0;

  /** What the share text says is being looked at. */
  protected abstract roadName(): string;

  protected abstract belowKeys(): TemplateResult | typeof nothing;

  override stop(): void {
    super.stop();
    this.video?.pause();
  }

  protected override content() {
    const { video, isVideoMode } = this;
    const page = ({ title }: C, at: number) => html`<figure>
      ${this.pictures[at] ? html`<img src=${this.pictures[at]} alt="" />` : this.isLoading ? nothing : this.hasFailed ? '图片加载失败' : '暂无图片'}
      <figcaption class="ellipsis">${title}</figcaption>
    </figure>`;
    const onDown = ({ clientX }: PointerEvent) => {
      this.downAt = clientX;
    };
    const onMove = ({ buttons, clientX }: PointerEvent) =>
      buttons && Math.abs(clientX - this.downAt) > slop && this.showPictures();
    return html`<div class="cameraPager">
        ${this.pager.show(this.cameras.map(page))}
        ${video ? html`<div class="video" @pointerdown=${onDown} @pointermove=${onMove}>${video}</div>` : nothing}
        ${this.isLoading ? html`<p class="loading" role="status"><i class="spinner"></i>加载中</p>` : nothing}
      </div>
      <div class="card flush cameraPager_keys">
        <button ?disabled=${!this.cameras.length} @click=${() => this.switchMode()}>
          ${keyImage(isVideoMode ? 'pic' : 'video')}${isVideoMode ? '图片' : '视频'}
        </button>
        <button @click=${() => this.share()}>${keyImage('share02')}分享</button>
      </div>
      ${this.belowKeys()}`;
  }

  protected async showPictures(): Promise<void> {
    const found = await this.load(picturesOf(this.cameras), false);
    this.pictures = found?.value ?? this.pictures;
    this.draw();
  }

  /** For a screen that was opened without its cameras. */
  protected openHome(): void {
    this.goTo(new RoadVideoPlace('SetupRoadVideoHomeView'));
  }

  private switchMode(): void {
    countTap(this.isVideoMode ? this.labels.pictures : this.labels.video);
    if (this.isVideoMode) this.showPictures();
    else this.showVideo();
  }

  private async showVideo(): Promise<void> {
    const found = await this.load(videoOf(this.cameras[this.pager.page]), true);
    if (found?.value) {
      this.video = VideoUtil.createVideo(found.value);
      VideoUtil.playDeferred(this.video);
    } else if (found) tellNoVideo();
    this.draw();
  }

  /** Gives nothing when a later request has taken its place. */
  private async load<T>(call: Promise<T>, isVideoMode: boolean) {
    const request = ++this.lastRequest;
    this.video?.pause();
    this.video = null;
    this.isVideoMode = isVideoMode;
    this.isLoading = true;
    this.draw();
    const answer = await ask(call);
    if (request !== this.lastRequest) return undefined;
    this.isLoading = false;
    this.hasFailed = !answer;
    return answer;
  }

  private share(): void {
    countTap('jtlkShareBtn');
    const linkUrl = SharePopPanel.appAddress();
    const text = `我用“${MobileConstants_.appName}”查看${this.roadName()}的实时路况图片及视频，出行更为方便。您也下载试试，地址：${linkUrl}`;
    SharePopPanel.show({ text, linkUrl });
  }
}
