import './VideoUtil.css';
import { Toast } from '../../core/ui/dialog/Toast';

/** A road camera's video. It plays inside the page, without sound and without controls. */
export const VideoUtil = {
  /** As wide as the box that it is put into. */
  createVideo(address: string): HTMLVideoElement {
    const video = document.createElement('video');
    video.className = 'VideoUtil';
    video.preload = 'metadata';
    video.playsInline = true;
    video.setAttribute('autoplay', 'autoplay');
    video.setAttribute('webkit-playsinline', '');
    const source = Object.assign(document.createElement('source'), { src: address, type: 'video/mp4' });
    // `play` waits for another source and never fails.
    source.addEventListener('error', () => video.isConnected && tellFailure(address));
    video.append(source);
    return video;
  },

  /** Starts it once it stands on the page. */
  playDeferred(video: HTMLVideoElement): void {
    setTimeout(() => {
      video.muted = true;
      if (!video.paused || !video.isConnected) return;
      // One that was stopped or taken away while it loaded hasn't failed.
      video.play().catch((error: Error) => error.name !== 'AbortError' && video.isConnected && tellFailure(error));
    });
  },
};

function tellFailure(reason: unknown): void {
  console.warn(reason);
  Toast.make('播放失败', 3500).show();
}
