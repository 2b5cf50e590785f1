import type { Failure } from '../../platform/shell';
import { DateUtil } from '../../shared/util/DateUtil';
import { claimOwnerName, findOwnerName } from '../../store/mirrorOwners';
import type { MirrorEntry, MirrorStore } from '../../store/XcjlStoreDate';
import { ask, send } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { offlineUserId } from '../core/session/offlineUserId';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import type { ShareConfig } from '../core/ui/dialog/SharePopPanel';
import { Toast } from '../core/ui/dialog/Toast';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { countTap, mirrorFile, tellBadNetwork, tellIfFull } from './basics';
import { fileFailureTexts } from './common/PhoneFile';

/** One user's list of videos. A download that ends after the user has gone still finds the right list here. */
export class VideoShelf<T extends MirrorEntry> {
  private readonly store: MirrorStore<T>;
  private readonly owner: string;

  /** None for a guest. After a start without a network nobody is logged in, but downloads are there to be played. */
  static open<T extends MirrorEntry>(store: MirrorStore<T>): VideoShelf<T> | null {
    const { loginUser } = MySession;
    const owner = loginUser ? claimOwnerName(loginUser) : findOwnerName(offlineUserId());
    return owner === null ? null : new VideoShelf(store, owner);
  }

  private constructor(store: MirrorStore<T>, owner: string) {
    this.store = store;
    this.owner = owner;
  }

  /** In the stored order; null before the first answer of the server. */
  load(): T[] | null {
    return this.store.load(this.owner);
  }

  newestFirst(onlyDownloaded: boolean): T[] {
    return (this.load() ?? [])
      .filter(({ localSourcePath }) => localSourcePath || !onlyDownloaded)
      .sort((a, b) => DateUtil.compareTexts(b.uploadTime, a.uploadTime));
  }

  /** The time from which the server is asked on. The stored order doesn't tell it, nor a file that is named by no time. */
  boundTime(newer: boolean): string | null {
    const times = this.newestFirst(false).map(({ uploadTime }) => uploadTime ?? '');
    return times.filter((time) => /^\d{4}-\d\d-\d\d/.test(time)).at(newer ? 0 : -1) ?? null;
  }

  add(page: T[] | null): void {
    if (page?.length) tellIfFull(this.store.add(page, this.owner));
  }

  update(video: T, values: Partial<T>): void {
    Object.assign(video, values);
    tellIfFull(this.store.update(video, values, this.owner));
  }

  /** Asks, then deletes on the server and on the phone. `onDeleted` runs while the screen is there. */
  askToDelete(video: T, label: string, onDeleted: () => void): void {
    Dialogs.confirm('系统提示', '是否确认删除视频!', async () => {
      countTap(label);
      const answer = await send(() => MyRPC.xcjl().delVideo(video.id), {
        about: video.id,
        keep: (result) => result === 0 && this.remove(video),
        fail: tellBadNetwork,
      });
      if (answer?.value === 0) onDeleted();
    });
  }

  private async remove(video: T): Promise<void> {
    this.store.delete(video, this.owner);
    const file = videoFile(video);
    await file.runningDownload?.done;
    await file.remove().catch(({ step }: Failure) => {
      if (video.localSourcePath) Toast.make(step === 'storage' ? fileFailureTexts.storage! : '删除失败', 3000).show();
    });
  }
}

/** For a list without rows. Where the shelf has videos, none of them is on the phone, and there is no network. */
export const noVideosWidget = (shelf: { load(): readonly MirrorEntry[] | null } | null) =>
  shelf?.load()?.length
    ? noDataWidget('网络不给力', 'offline')
    : noDataWidget('您未使用Movra后视镜上传行车记录视频', 'no-video');

export const videoFile = ({ id, sourcePath }: MirrorEntry) => mirrorFile(`${id}${sourcePath?.split('/').at(-1) ?? ''}`);

/** Where to stream or download it. None after a failure, of which the user has been told. */
export async function askVideoAddress({ sourceType, id }: MirrorEntry): Promise<string | undefined> {
  const found = await ask(MyRPC.xcjl().getVideoDownUrl(sourceType, id), { fail: tellBadNetwork });
  if (found && !found.value) Toast.make('下载文件失败', 3000).show();
  return found?.value || undefined;
}

export const videoShare = ({ encryptId }: MirrorEntry): ShareConfig => ({
  type: 'video',
  text: '自从有了这宝贝，行走江湖不湿鞋了...',
  linkUrl: `${MyRPC.baseUrl}html/ShareVideo.html?${encodeURI(`id=${encryptId}`)}`,
});
