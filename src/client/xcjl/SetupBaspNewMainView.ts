import { nothing } from 'lit-html';
import type { VideoInfo } from '../../shared/model/VideoInfo';
import { videoStore } from '../../store/XcjlStoreDate';
import { ask } from '../core/calls';
import { handleFailure } from '../core/MyAsyncCallback';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { MyShellEventManager } from '../core/MyShellEventManager';
import { headerKey } from '../core/ui/view/PhoneView';
import { UserPlace, XcjlPlace } from '../places';
import { countTap, tellBadNetwork } from './basics';
import { DownloadPlayer } from './common/DownloadPlayer';
import { MirrorListView } from './MirrorListView';
import { sharedVideoParam } from './params';
import { askVideoAddress, noVideosWidget, VideoShelf } from './VideoShelf';
import { videoNewMsgPanel } from './videoNewMsgPanel';
import { Posters, videoSource } from './videoPlayers';

/** The mirror's videos, each with its player. Without a network it lists those that are on the phone. */
export class SetupBaspNewMainView extends MirrorListView {
  protected override showsOffline = true;
  private readonly shelf = VideoShelf.open(videoStore);
  private readonly posters = this.shelf && new Posters(this.shelf);
  private videos = new Map<number | null, VideoInfo>();
  /** They outlast a new drawing of the list: what plays goes on. */
  private readonly players = new Map<number | null, DownloadPlayer>();
  /** What each player does when it first comes into sight. */
  private readonly sleeping = new Map<Element, () => void>();
  private readonly sight = new IntersectionObserver((entries) => {
    for (const { target, isIntersecting } of entries) if (isIntersecting) this.sleeping.get(target)?.();
  });
  private isEditing = false;

  override getTitle() {
    return '行车视频';
  }

  override init(): void {
    this.setBackText('行车记录');
    this.readShelf();
    super.init();
    if (!this.shelf) {
      this.goToAfterLoading(new UserPlace('SetupLoginView'));
      return;
    }
    this.atEnd(() => this.sight.disconnect());
    this.onNetwork({
      onOnline: () => {
        this.readShelf();
        this.setEditing(this.isEditing);
      },
    });
  }

  override onLoad(): void {
    super.onLoad();
    this.news.load();
  }

  protected override showRows() {
    if (!this.videos.size) return;
    return this.list.show([...this.videos.keys()], (id) => {
      const video = this.videos.get(id)!;
      const onDelete = this.isEditing ? () => this.delete(video) : undefined;
      return videoNewMsgPanel(video, this.playerOf(video), () => this.share(video), onDelete);
    });
  }

  protected none() {
    return noVideosWidget(this.shelf);
  }

  protected override onPull(newer: boolean): Promise<void> {
    this.setEditing(false);
    return super.onPull(newer);
  }

  protected override async fetchEntries(newer: boolean) {
    const { shelf } = this;
    if (!shelf || !MySession.loginUser) return;
    const { userId, phoneNo, currentVehicle } = MySession.loginUser;
    const time = shelf.boundTime(newer);
    const found = await ask(MyRPC.xcjl().getVideoInfos(userId, phoneNo, currentVehicle?.hphm ?? null, time, newer), {
      keep: (page) => shelf.add(page),
      fail: (failure) => {
        // Who opens the list in a garage wants to see what is on the phone.
        if (this.news.isLoading && this.videos.size && !MyShellEventManager.isOnline) return;
        handleFailure(failure);
        tellBadNetwork();
      },
    });
    if (!found?.value?.length) return found && false;
    this.readShelf();
    this.setEditing(false);
    return true;
  }

  private setEditing(isEditing: boolean): void {
    this.isEditing = isEditing && this.videos.size > 0;
    this.draw();
  }

  protected override headerRight() {
    if (!this.videos.size) return nothing;
    return headerKey(this.isEditing ? '取消' : '编辑', () => this.setEditing(!this.isEditing));
  }

  private share(video: VideoInfo): void {
    countTap('行车视频-分享-(46)');
    this.putParam(sharedVideoParam, video);
    this.goTo(new XcjlPlace('SetupShareVideoView'));
  }

  private delete(video: VideoInfo): void {
    if (!this.checkOnline()) return;
    countTap('行车视频-删除-(47)');
    this.shelf?.askToDelete(video, '行车视频-删除-确认删除-(48)', () => {
      this.players.get(video.id)?.release();
      this.players.delete(video.id);
      this.readShelf();
      this.setEditing(this.isEditing && Boolean(video.localSourcePath));
      this.news.load();
    });
  }

  private readShelf(): void {
    const stored = this.shelf?.newestFirst(!MyShellEventManager.isOnline) ?? [];
    this.videos = new Map(stored.map((video) => [video.id, this.videos.get(video.id) ?? video]));
  }

  private playerOf(video: VideoInfo): DownloadPlayer {
    const known = this.players.get(video.id);
    if (known) return known;
    const player = new DownloadPlayer({
      ...videoSource(video, this.shelf!),
      getAddress() {
        countTap('行车视频-下载-(44)');
        return askVideoAddress(video);
      },
      onPlayKey: () => countTap('行车视频-播放-(45)'),
    });
    this.players.set(video.id, player);
    this.sleeping.set(player.element, () => {
      this.sleeping.delete(player.element);
      player.load();
      this.posters?.show(video, player);
    });
    this.sight.observe(player.element);
    this.atEnd(() => player.release());
    return player;
  }
}
