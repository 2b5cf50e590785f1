/*
 * Links the stored list of the mirror's videos with their players and with the files on the phone.
 * A player gets functions that read or write the shelf at the moment they are called, so it sees
 * changes made elsewhere. Posters looks for each picture on the phone, falls back to the server,
 * and notes in the shelf what it has kept.
 */
import type { Failure } from '../../platform/shell';
import type { VideoInfo } from '../../shared/model/VideoInfo';
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MyShellEventManager } from '../core/MyShellEventManager';
import { Toast } from '../core/ui/dialog/Toast';
import { mirrorFile, tellBadNetwork } from './basics';
import type { DownloadPlayerOptions } from './common/DownloadPlayer';
import { tellDownloadFailure, VideoDownloadStatus } from './common/PhoneFile';
import type { VideoPlayer } from './common/VideoPlayer';
import { askVideoAddress, type VideoShelf, videoFile } from './VideoShelf';

const { complete, incomplete } = VideoDownloadStatus;

/** What a player needs to know of one of the mirror's videos. */
export const videoSource = (video: VideoInfo, shelf: VideoShelf<VideoInfo>): DownloadPlayerOptions => ({
  file: videoFile(video),
  // A download that another screen began has told only the store.
  isComplete: () => shelf.load()?.find(({ id }) => id === video.id)?.downloadStatus === complete,
  // Without an address the video goes back to incomplete, and its old path is overwritten as well.
  keep: (address) => shelf.update(video, { downloadStatus: address ? complete : incomplete, localSourcePath: address }),
  getAddress: () => askVideoAddress(video),
});

export const posterFile = ({ encryptId }: VideoInfo) => mirrorFile(`video_${encryptId}.jpg`);

/** The pictures of one screen's videos: from the phone, else from the server, and then kept. */
export class Posters {
  private readonly shelf: VideoShelf<VideoInfo>;
  private base: Promise<string | null | undefined> | undefined;

  constructor(shelf: VideoShelf<VideoInfo>) {
    this.shelf = shelf;
  }

  async show(video: VideoInfo, player: VideoPlayer): Promise<void> {
    const file = posterFile(video);
    const keep = (picturePhonePath: string) =>
      this.shelf.update(video, { picturePhonePath, picDownloadStatus: complete });
    const found = await file.find();
    if (found) {
      if (video.picDownloadStatus !== complete) keep(found);
      return player.setPoster(found);
    }
    // The record claims a picture that find() did not give, so the claim is withdrawn first and
    // stays withdrawn when the phone is offline.
    if (video.picDownloadStatus === complete) this.shelf.update(video, { picDownloadStatus: incomplete });
    const base = video.picturePath && MyShellEventManager.isOnline && (await this.askBase());
    if (!base) return;
    const address = `${base}${video.picturePath}&type=video`;
    // The server's address is shown at once; the download only serves the next time.
    player.setPoster(address);
    file.download(address, { keep, fail: tellPosterFailure });
  }

  private askBase() {
    const fail = () => {
      this.base = undefined;
      tellBadNetwork();
    };
    // The promise is held, not its answer, so videos shown together share one request. A failure
    // clears it, and the next show() asks again.
    this.base ??= ask(MyRPC.xcjl().getVideoPicUrl(), { fail }).then((answer) => answer?.value);
    return this.base;
  }
}

function tellPosterFailure(failure: Failure): void {
  if (failure.step === 'file') Toast.make(`getFile下载图片失败${failure.code}`, 3000).show();
  else if (failure.step && failure.step !== 'download') tellDownloadFailure(failure);
}
