import './SetupBaspMainView.css';
import { html } from 'lit-html';
import { recordingStore } from '../../store/XcjlStoreDate';
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { MyShellEventManager } from '../core/MyShellEventManager';
import { icon } from '../core/ui/icons';
import { PullList } from '../core/ui/list/PullList';
import { Fetched } from '../core/ui/view/Fetched';
import { PhoneView } from '../core/ui/view/PhoneView';
import { UserPlace } from '../places';
import { tellBadNetwork } from './basics';
import { VideoPlayer } from './common/VideoPlayer';
import { type RecordingList, VideoMsgPanel } from './VideoMsgPanel';
import { noVideosWidget, VideoShelf } from './VideoShelf';

/** The older list of the mirror's videos: short rows below one player. */
export class SetupBaspMainView extends PhoneView {
  private readonly shelf = MySession.loginUser && VideoShelf.open(recordingStore);
  private readonly list = new PullList({});
  private rows: VideoMsgPanel[] = [];
  /** Only an answer, now or on an earlier visit, tells that there are no videos. */
  private readonly answer = new Fetched(
    () => this.fetchRecordings(),
    () => this.draw(),
    { known: this.shelf?.load() },
  );
  private player: VideoPlayer | undefined;

  override getTitle() {
    return '行车视频';
  }

  override init(): void {
    this.setBackText('行车记录');
    super.init();
    if (!this.shelf) {
      this.goToAfterLoading(new UserPlace('SetupLoginView'));
      return;
    }
    this.showStored(!MyShellEventManager.isOnline);
    this.setHeaderRightWidget(
      html`<button aria-label="刷新" @click=${() => this.answer.load()}>${icon.refresh}</button>`,
    );
    this.atEnd(() => this.player?.release());
  }

  override onLoad(): void {
    super.onLoad();
    if (this.shelf && !this.answer.isHere) this.answer.load();
  }

  protected override content() {
    const list = this.rows.length
      ? this.list.show(this.rows, (row) => row.show())
      : this.answer.show(() => noVideosWidget(this.shelf));
    return html`<div class="column baspMain">${this.player?.element}${list}</div>`;
  }

  private async fetchRecordings() {
    if (!this.checkLogin()) return;
    const { userId, phoneNo, currentVehicle } = MySession.loginUser!;
    const found = await ask(MyRPC.xcjl().fetchRecordInfo1(userId, phoneNo, currentVehicle?.hphm ?? null), {
      wait: '刷新列表中！',
      keep: (page) => this.shelf?.add(page),
      fail: tellBadNetwork,
    });
    if (found) this.showStored(false);
    return found;
  }

  private showStored(onlyDownloaded: boolean): void {
    const list: RecordingList = {
      shelf: this.shelf!,
      checkOnline: () => this.checkOnline(),
      play: (address) => this.showInPlayerArea(address),
      onDeleted: () => {
        this.showStored(false);
        this.answer.load();
      },
    };
    this.rows = list.shelf.newestFirst(onlyDownloaded).map((recording) => new VideoMsgPanel(recording, list));
    if (!this.rows.length) this.closePlayer();
    this.draw();
  }

  private showInPlayerArea(address: string): void {
    if (!this.isActive) return;
    this.closePlayer();
    this.player = new VideoPlayer({ height: 180, takesFirstBack: true });
    this.draw();
    this.player.open(address, true);
  }

  private closePlayer(): void {
    this.player?.release();
    this.player = undefined;
  }
}
