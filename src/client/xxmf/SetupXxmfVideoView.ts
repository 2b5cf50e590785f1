/*
 * Shows the study's video and, inside the study, lets the user go on only once it has been
 * watched. The server's video is compared with the record on the phone, the one that stands gets a
 * player, and the player's callback marks it as watched. The next step files the fine list and
 * opens the quiz.
 */
import './SetupXxmfVideoView.css';
import { html, nothing } from 'lit-html';
import type { XxmfVideoInfo } from '../../shared/model/XxmfVideoInfo';
import { LocalXxmfVideoInfo, xxmfVideoStore } from '../../store/LocalXxmfVideoInfo';
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { Toast } from '../core/ui/dialog/Toast';
import { mButton } from '../core/ui/form/mButton';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { Fetched } from '../core/ui/view/Fetched';
import { PhoneView } from '../core/ui/view/PhoneView';
import { XxmfPlace } from '../places';
import { VideoDownloadStatus } from '../xcjl/common/PhoneFile';
import { countTap, phoneCheck } from './countTap';
import { fileFineList } from './fileFineList';
import { MfVideoPanel } from './MfVideoPanel';
import { openQuiz } from './openQuiz';
import { nextStepParam, questionParam, studyGoesOnParam } from './params';
import { reportWatched } from './studyState';

/** The study's video, which leads on to the quiz. No screen opens it: it has only its address. */
export class SetupXxmfVideoView extends PhoneView {
  protected override swipeBack = false;
  /**
   * Read once when the screen is created, so the button doesn't come or go while the screen is
   * open, whatever happens to the parameter.
   */
  private readonly isInStudy = this.param(studyGoesOnParam) !== null;
  /**
   * Starts as true when nextStepParam is still held from an earlier tap on the next button;
   * otherwise the player's callback has to set it.
   */
  private watched = this.param(nextStepParam) !== null;
  private readonly video = new Fetched(
    () => this.query(),
    () => this.draw(),
    { failedText: '视频加载失败' },
  );

  override getTitle() {
    return '观看学习视频';
  }

  override onLoad(): void {
    super.onLoad();
    this.video.load();
  }

  override stop(): void {
    super.stop();
    this.clientFactory.removeParams(XxmfPlace);
  }

  protected override content() {
    return html`${this.video.show((video) => (video ? this.videoPart(video) : noDataWidget('暂无学习视频', 'no-video')))}
    ${this.isInStudy ? mButton('下一步', () => this.goOn()) : nothing}`;
  }

  private videoPart({ player, size }: { readonly player: MfVideoPanel; readonly size: string }) {
    return html`${player.element}
      <p class="card xxmfVideo_size">
        视频文件${size}，如需节省流量请在WIFI下观看。${this.isInStudy ? '请观看完学习视频，再继续下一步' : ''}
      </p>`;
  }

  private goOn(): void {
    if (!this.watched) {
      Toast.make('请先观看完视频', 2000).show();
      return;
    }
    countTap(`${phoneCheck}-观看视频-(84)`);
    // Filed before the quiz opens, because the quiz turns the user away without the 'study' mark.
    fileFineList();
    this.putParam(nextStepParam, true);
    // A question held from a passed quiz opens the quiz screen without openQuiz; if that screen
    // then finds no questions, it loads them itself.
    if (this.param(questionParam)) this.goTo(new XxmfPlace('SetupXxmfQuestionsView'));
    else openQuiz();
  }

  private async query() {
    const found = await ask(MyRPC.traff().getXxmfVideoInfo(), { wait: true });
    // Undefined stands for a failed call, while an object with a null value means that there is no
    // video, which content draws as the no-data notice.
    if (!found) return;
    const record = currentRecord(found.value);
    return { value: record && this.createPlayer(record) };
  }

  private createPlayer(record: LocalXxmfVideoInfo) {
    // No redraw is needed, as goOn reads the field only when the button is tapped.
    const player = new MfVideoPanel(record, () => {
      this.watched = true;
      reportWatched();
    });
    this.atEnd(() => player.release());
    player.load();
    return { player, size: record.size ?? '' };
  }
}

/** The phone's record stands until the server names another video. */
function currentRecord(video: XxmfVideoInfo | null): LocalXxmfVideoInfo | null {
  const stored = xxmfVideoStore.load();
  // With 'a' stored, a server answer of 'a' or of no name keeps the record with its status, size
  // and address. An answer of 'b' replaces it with an incomplete one. With nothing stored and no
  // name from the server, the result is null.
  if (!video?.name || video.name === stored?.name) return stored?.name ? stored : null;
  const { name, size, url } = video;
  const record = new LocalXxmfVideoInfo({ name, size, url, status: VideoDownloadStatus.incomplete });
  xxmfVideoStore.save(record);
  return record;
}
