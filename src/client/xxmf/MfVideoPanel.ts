import { type LocalXxmfVideoInfo, xxmfVideoStore } from '../../store/LocalXxmfVideoInfo';
import { DownloadPlayer } from '../xcjl/common/DownloadPlayer';
import { PhoneFile, VideoDownloadStatus } from '../xcjl/common/PhoneFile';

const { complete, incomplete } = VideoDownloadStatus;

/** Plays the study's video as soon as it is on the phone. */
export class MfVideoPanel extends DownloadPlayer {
  constructor({ name, status, url }: LocalXxmfVideoInfo, onEnd: () => void) {
    super({
      file: new PhoneFile('kavruDownloadMfDir', name ?? ''),
      isComplete: () => status === complete,
      keep(address) {
        const stored = xxmfVideoStore.load();
        // During a long download a later visit may have heard of another video.
        if (stored?.name === name)
          xxmfVideoStore.save(Object.assign(stored, { status: address ? complete : incomplete }));
      },
      getAddress: () => url ?? undefined,
      playsWhenFound: true,
      playsWhenDownloaded: true,
      takesFirstBack: true,
      volume: 0.5,
      onEnd,
    });
  }
}
