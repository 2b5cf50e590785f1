/*
 * Draws one recording as a row in an element that it owns and redraws in place. Playing tries the
 * file on the phone first and then asks the server for an address, which serves both to stream the
 * video and to download it. The field `percent` rules the look of the row: null offers download
 * and delete, a number shows progress in their place. While a download runs, its events update
 * both the stored record and the row.
 */
import './VideoMsgPanel.css';
import { html, nothing, render } from 'lit-html';
import { shell } from '../../platform/shell';
import type { DrivingRecordInfoNew } from '../../shared/model/DrivingRecordInfoNew';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { SharePopPanel } from '../core/ui/dialog/SharePopPanel';
import { countTap } from './basics';
import { type Download, type PhoneFile, tellDownloadFailure } from './common/PhoneFile';
import { icon } from './icons';
import { askVideoAddress, type VideoShelf, videoFile, videoShare } from './VideoShelf';

/** What a row needs of its screen. */
export interface RecordingList {
  readonly shelf: VideoShelf<DrivingRecordInfoNew>;
  checkOnline(): boolean;
  play(address: string): void;
  onDeleted(): void;
}

/** A row of the older list: it plays, downloads, shares and deletes its video. */
export class VideoMsgPanel {
  private readonly element = document.createElement('div');
  private readonly recording: DrivingRecordInfoNew;
  private readonly list: RecordingList;
  private readonly file: PhoneFile;
  /** Of a download that runs. A stored progress may be that of an app that was ended. */
  private percent: number | null = null;

  constructor(recording: DrivingRecordInfoNew, list: RecordingList) {
    this.recording = recording;
    this.list = list;
    this.file = videoFile(recording);
    this.element.className = 'card VideoMsgPanel';
    // A row built anew while its file is still loading joins that download and shows its progress.
    if (this.file.runningDownload) this.follow(this.file.runningDownload);
  }

  show(): HTMLElement {
    const { recording, percent } = this;
    const share = html`<button aria-label="分享" @click=${() => this.share()}>${icon.share}</button>`;
    const download = recording.localSourcePath
      ? html`<span class="done" role="img" aria-label="已下载">${icon.downloaded}</span>`
      : html`<button aria-label="下载" @click=${() => this.onDownloadTap()}>${icon.download}</button>`;
    const remove = html`<button aria-label="删除" @click=${() => this.delete()}>${icon.trash}</button>`;
    const progress = html`<span class="progress" role="progressbar" style="--done: ${percent}%">${percent}%</span>`;
    // "2020-01-02 10:20:30" gives the day and the clock; without a time both are undefined and the
    // row shows neither.
    const [day, clock] = recording.uploadTime?.trim().split(' ') ?? [];
    // Rendering into the same element lets later calls update the row where the list has put it.
    render(
      html`<button class="picture" aria-label="播放" @click=${() => this.onPlayTap()}>${icon.play}</button>
        <button class="time" @click=${() => this.onTimeTap()}><b>${day}</b> ${clock}</button>
        ${percent === null ? nothing : progress}${share}${percent === null ? [download, remove] : nothing}`,
      this.element,
    );
    return this.element;
  }

  private async onPlayTap(): Promise<void> {
    countTap('报案视频-播放');
    if (!this.list.checkOnline() || (await this.playFile())) return;
    this.onWifiOrIfWanted('播放', async () => {
      const address = await askVideoAddress(this.recording);
      if (!address) return;
      this.list.play(address);
      // The address that plays is used again to fetch the file, so the next time it can play from
      // the phone.
      this.download(address);
    });
  }

  private async onTimeTap(): Promise<void> {
    countTap('报案视频-播放');
    // Plays the file if the phone has it and otherwise starts a download; it doesn't stream.
    if (!(await this.playFile())) this.startDownload();
  }

  private onDownloadTap(): void {
    if (!this.list.checkOnline()) return;
    countTap('报案视频-下载');
    this.onWifiOrIfWanted('下载', () => this.startDownload());
  }

  private share(): void {
    countTap('报案视频-分享');
    SharePopPanel.show(videoShare(this.recording));
  }

  private delete(): void {
    const { list, recording } = this;
    // `onDeleted` is handed over as a bare function, so a list that implements it must not depend
    // on `this` being bound by the call.
    if (list.checkOnline()) list.shelf.askToDelete(recording, '报案视频-删除-确认删除', list.onDeleted);
  }

  private onWifiOrIfWanted(doing: string, action: () => void): void {
    // Any connection type other than "wifi" asks the user first, and the action runs only after
    // consent.
    if (shell.connectionType() === 'wifi') action();
    else Dialogs.confirm('系统提示', `当前为非WIFI网络，${doing}视频需要消耗较大流量`, action);
  }

  private async playFile(): Promise<boolean> {
    // The file is looked for only if the record names one. A record whose file is gone gives
    // false, and the caller goes on to the network.
    const address = this.recording.localSourcePath && (await this.file.find());
    if (address) this.list.play(address);
    return Boolean(address);
  }

  private async startDownload(): Promise<void> {
    if (this.percent !== null) return;
    // Set before the wait for the address, so a second tap in the meantime meets the check above
    // and returns.
    this.setPercent(0);
    const address = await askVideoAddress(this.recording);
    if (address) this.download(address);
    else this.setPercent(null);
  }

  private download(address: string): void {
    const { file, recording, list } = this;
    // One file has one download at a time, even if another row or an earlier tap has started it.
    if (file.runningDownload) return;
    const download = file.download(address, {
      // The record gets the file's name, not the address it was loaded from; a failure clears both
      // fields.
      keep: () => list.shelf.update(recording, { ptc: '100%', localSourcePath: file.name }),
      fail(failure) {
        list.shelf.update(recording, { ptc: null, localSourcePath: null });
        tellDownloadFailure(failure);
      },
    });
    // Stored here and not in `follow`, which also runs for rows that join later and would write
    // the same progress again.
    download.addEventListener('progress', () => list.shelf.update(recording, { ptc: `${download.percent}%` }));
    this.follow(download);
  }

  private async follow(download: Download): Promise<void> {
    this.setPercent(download.percent);
    download.addEventListener('progress', () => this.setPercent(download.percent));
    // A row that joined may hold a recording object of its own, which the update made by the
    // starting row doesn't reach. It is set before the redraw below, which reads it to choose
    // between the download button and the mark.
    this.recording.localSourcePath = (await download.done) ? this.file.name : null;
    this.setPercent(null);
  }

  private setPercent(percent: number | null): void {
    this.percent = percent;
    this.show();
  }
}
