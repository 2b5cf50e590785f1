import './VideoPlayer.css';
import { html, nothing, render, type TemplateResult } from 'lit-html';
import { type BackHandler, MyShellEventManager } from '../../core/MyShellEventManager';
import { Overlay } from '../../core/ui/dialog/Overlay';
import { Toast } from '../../core/ui/dialog/Toast';
import { icon } from '../icons';

export interface PlayerOptions {
  /** Of the picture, in px; 200 unless said. */
  readonly height?: number;
  readonly volume?: number;
  /** The first press of the back key is the player's, also outside the full screen. */
  readonly takesFirstBack?: boolean;
  /** The key in the bar has started the video. */
  readonly onPlayKey?: () => void;
  /** Each time that the video has played to its end. */
  readonly onEnd?: () => void;
}

const fastRate = 3;

/** One video plays at a time. */
let lastStarted: HTMLVideoElement | undefined;

/** Lays the player across the page: the app itself stays upright. */
class FullScreen extends Overlay {
  private readonly leave: () => void;

  constructor(leave: () => void) {
    super('VideoPlayer_fullScreen');
    this.leave = leave;
  }

  show(stage: HTMLElement): void {
    this.showContent(html``).takeFocus().element.append(stage);
  }

  override onBackButtonPressed(): void {
    this.leave();
  }
}

/** A video with keys of its own. Its screen ends it: `this.atEnd(() => player.release())`. */
export class VideoPlayer implements BackHandler {
  readonly element = document.createElement('div');
  protected isReleased = false;
  private readonly options: PlayerOptions;
  /** Moves to the full screen and back. */
  private readonly stage = document.createElement('div');
  private readonly fullScreen = new FullScreen(() => this.onBackButtonPressed());
  private video: HTMLVideoElement | undefined;
  private poster: string | undefined;

  constructor(options: PlayerOptions = {}) {
    this.options = options;
    this.element.className = 'VideoPlayer';
    this.element.style.height = `${options.height ?? 200}px`;
    this.stage.className = 'VideoPlayer_stage';
    this.element.append(this.stage);
    if (options.takesFirstBack) MyShellEventManager.pushOneShotBackHandler(this);
  }

  get isFullScreen(): boolean {
    return this.fullScreen.isShown;
  }

  setPoster(address: string): void {
    this.poster = address;
    if (this.video) this.video.poster = address;
    this.draw();
  }

  open(address: string, playsAtOnce = false): void {
    if (this.isReleased) return;
    this.closeVideo();
    const video = document.createElement('video');
    Object.assign(video, { preload: 'metadata', playsInline: true, volume: this.options.volume ?? 1, src: address });
    video.toggleAttribute('webkit-playsinline');
    if (this.poster) video.poster = this.poster;
    for (const type of ['play', 'pause', 'timeupdate', 'durationchange', 'ratechange']) {
      video.addEventListener(type, () => this.draw());
    }
    video.addEventListener('ended', () => this.options.onEnd?.());
    this.video = video;
    this.draw();
    if (playsAtOnce) this.play(video);
  }

  onBackButtonPressed(): void {
    MyShellEventManager.removeOneShotBackHandler(this);
    this.exitFullScreen();
  }

  release(): void {
    this.isReleased = true;
    this.closeVideo();
    this.onBackButtonPressed();
  }

  /** Stands on the poster while there is no video. */
  protected placeholder(): TemplateResult | typeof nothing {
    return nothing;
  }

  protected draw(): void {
    const { video, poster } = this;
    const waiting = html`${poster ? html`<img src=${poster} alt="" />` : nothing}${this.placeholder()}`;
    render(video ? html`${video}${this.controls(video)}` : waiting, this.stage);
  }

  private controls(video: HTMLVideoElement) {
    const { paused, currentTime, playbackRate } = video;
    const duration = Number.isFinite(video.duration) ? video.duration : 0;
    const played = duration ? Math.trunc((100 * currentTime) / duration) : 0;
    const key = (label: string, sign: TemplateResult, onTap: () => void) =>
      html`<button aria-label=${label} @click=${onTap}>${sign}</button>`;
    const speedUp = () => {
      video.playbackRate = fastRate;
    };
    return html`<button class="mark play" aria-label="播放视频" ?hidden=${!paused} @click=${() => this.play(video)}>
        ${icon.play}
      </button>
      <div class="bar">
        ${this.isFullScreen ? key('退出全屏', icon.back, () => this.exitFullScreen()) : nothing}
        ${key(paused ? '播放' : '暂停', paused ? icon.play : icon.pause, () => this.togglePlay(video))}
        <button aria-label="快进" aria-pressed=${playbackRate === fastRate} @click=${speedUp}>${icon.fast}</button>
        <div class="line">
          <span class="track"><i style="width: ${played}%"></i></span>
          <time>${clock(currentTime)}</time><time>${clock(duration)}</time>
        </div>
        ${this.isFullScreen ? nothing : key('全屏', icon.fullScreen, () => this.enterFullScreen())}
      </div>`;
  }

  private togglePlay(video: HTMLVideoElement): void {
    if (video.paused) {
      this.options.onPlayKey?.();
      this.play(video);
    } else video.pause();
  }

  private play(video: HTMLVideoElement): void {
    if (lastStarted !== video) lastStarted?.pause();
    lastStarted = video;
    video.playbackRate = 1;
    // A phone that plays nothing without a tap refuses, too: the play mark stays for that tap.
    video.play().catch(({ name }: Error) => {
      if (name !== 'NotSupportedError' || video !== this.video) return;
      video.pause();
      Toast.make('视频无法播放', 3000).show();
    });
  }

  private enterFullScreen(): void {
    this.fullScreen.show(this.stage);
    this.draw();
  }

  private exitFullScreen(): void {
    if (this.isFullScreen) this.element.append(this.stage);
    this.fullScreen.hide();
    this.draw();
  }

  /** Phones have few decoders: an element keeps its own until it has let go of the file. */
  private closeVideo(): void {
    const { video } = this;
    if (!video) return;
    this.video = undefined;
    if (lastStarted === video) lastStarted = undefined;
    video.pause();
    video.removeAttribute('src');
    video.load();
  }
}

const clock = (seconds: number) => `${Math.trunc(seconds / 60)}:${Math.trunc(seconds) % 60}`;
