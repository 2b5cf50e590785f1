import { html, nothing } from 'lit-html';
import { icon } from '../icons';
import type { Download, PhoneFile } from './PhoneFile';
import { type PlayerOptions, VideoPlayer } from './VideoPlayer';

export interface DownloadPlayerOptions extends PlayerOptions {
  readonly file: PhoneFile;
  /** Whether the stored record says that the file is whole. */
  readonly isComplete: () => boolean;
  /** Stores the file's address, or that it is gone. Runs also after the screen was left. */
  readonly keep: (address: string | null) => void;
  /** Asked at a tap on the download mark. None after a failure, of which the user has been told. */
  readonly getAddress: () => Promise<string | undefined> | string | undefined;
  readonly playsWhenFound?: boolean;
  readonly playsWhenDownloaded?: boolean;
}

/**
 * Plays a video from the phone, and offers to download one that isn't there. Nothing loads before `load`:
 *
 *   const player = new DownloadPlayer({ file: new PhoneFile(folder, name), isComplete, keep, getAddress });
 *   this.atEnd(() => player.release());
 *   player.load();
 */
export class DownloadPlayer extends VideoPlayer {
  private readonly source: DownloadPlayerOptions;
  /** A number is the progress of the download. */
  private state: 'looking' | 'missing' | number = 'looking';

  constructor(options: DownloadPlayerOptions) {
    super(options);
    this.source = options;
  }

  async load(): Promise<void> {
    const { file, isComplete, keep, playsWhenFound } = this.source;
    if (file.runningDownload) return this.follow(file.runningDownload);
    const address = await file.find();
    if (address && isComplete()) return this.open(address, playsWhenFound);
    if (address) await file.remove().catch(() => {});
    else if (isComplete()) keep(null);
    this.show('missing');
  }

  protected override placeholder() {
    const { state } = this;
    if (state === 'looking') return nothing;
    if (state === 'missing') {
      return html`<button class="mark" aria-label="下载视频" @click=${() => this.startDownload()}>${icon.download}</button>`;
    }
    return html`<div class="mark ring" role="progressbar" aria-valuenow=${state} style="--done: ${state}%">${state}%</div>`;
  }

  private async startDownload(): Promise<void> {
    const { file, keep, getAddress } = this.source;
    this.show(0);
    const address = await getAddress();
    if (address) await this.follow(file.download(address, { keep }));
    else this.show('missing');
  }

  private async follow(download: Download): Promise<void> {
    this.show(download.percent);
    download.addEventListener('progress', () => this.show(download.percent));
    const address = await download.done;
    if (address) this.open(address, this.source.playsWhenDownloaded);
    else this.show('missing');
  }

  private show(state: typeof this.state): void {
    this.state = state;
    if (!this.isReleased) this.draw();
  }
}
