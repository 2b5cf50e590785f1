/*
 * Shows one video with its description and the ways to share it. On opening, the player and the
 * stored description are fetched side by side, and each redraws the screen when it has something
 * to show. Editing happens in a dialog around a single text box that lives as long as the view, so
 * a text outlasts the closing of the dialog. The description on the screen changes after a
 * successful save, not while the user types.
 */
import './SetupShareVideoView.css';
import { html, nothing } from 'lit-html';
import type { VideoInfo } from '../../shared/model/VideoInfo';
import { videoStore } from '../../store/XcjlStoreDate';
import { ask, send } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { shown } from '../core/ui/content';
import { MPopinDialog } from '../core/ui/dialog/MPopinDialog';
import { SharePopPanel } from '../core/ui/dialog/SharePopPanel';
import { PhoneView } from '../core/ui/view/PhoneView';
import { StringUtil } from '../core/util/StringUtil';
import { countTap } from './basics';
import { DownloadPlayer } from './common/DownloadPlayer';
import { sharedVideoParam } from './params';
import { VideoShelf, videoShare } from './VideoShelf';
import { posterFile, videoSource } from './videoPlayers';

/**
 * Also compared with the server's text: a stored description equal to this one counts as none.
 */
const placeholder = '请填写描述...';
const maxLength = 50;

/** One video with the description that its public page shows, and the ways to share that page. */
export class SetupShareVideoView extends PhoneView {
  private readonly userId = String(MySession.getUserId(true));
  private readonly editor = new MPopinDialog();
  private readonly box = Object.assign(document.createElement('textarea'), { maxLength, rows: 4, ariaLabel: '描述' });
  private video: VideoInfo | null = null;
  private player: DownloadPlayer | undefined;
  private description = '';

  override getTitle() {
    return '行车视频分享';
  }

  override init(): void {
    this.setBackText('行车记录');
    super.init();
    this.video = this.requiredParam(sharedVideoParam);
    if (!this.video) return;
    countTap('报案视频-分享');
    this.editor.hideOnBackgroundClick = false;
    // The dialog's counter is part of its template, so each input draws the dialog again around
    // the same text box.
    this.listen(this.box, 'input', () => this.showEditor());
    this.showPlayer(this.video);
    this.loadDescription(this.video);
  }

  protected override content() {
    const { description, video } = this;
    if (!video) return nothing;
    return html`<div class="shareVideo">
      ${this.player?.element}
      <button class="card" ?data-empty=${!description} @click=${() => this.edit()}>${shown(description || placeholder)}</button>
      ${SharePopPanel.content(videoShare(video))}
    </div>`;
  }

  private async showPlayer(video: VideoInfo): Promise<void> {
    // Without a shelf, which needs an owner, there is no player; the description and the share
    // panel still appear.
    const shelf = VideoShelf.open(videoStore);
    const player = shelf ? new DownloadPlayer({ ...videoSource(video, shelf), playsWhenFound: true }) : undefined;
    this.player = player;
    this.atEnd(() => player?.release());
    // Puts the player's element on the page before the file is looked for; the poster follows
    // later if it is found.
    this.draw();
    player?.load();
    const poster = await posterFile(video).find();
    if (poster) player?.setPoster(poster);
  }

  private async loadDescription({ encryptId }: VideoInfo): Promise<void> {
    const found = await ask(MyRPC.xcjl().getVideoComment(this.userId, encryptId), { wait: true });
    const text = found?.value?.content;
    if (!text || text === placeholder) return;
    this.description = text;
    this.draw();
  }

  private edit(): void {
    // A text whose save has failed is still there, and so is what was written since a save began.
    this.box.value ||= StringUtil.cut(this.description, maxLength);
    this.showEditor();
    this.after(500, () => this.box.focus());
  }

  private showEditor(): void {
    const cancel = () => {
      // Emptying the box makes the next edit start from the description again, not from the
      // dropped text.
      this.box.value = '';
      this.editor.hide();
    };
    this.editor.show(html`<div class="shareVideo_editor">
      <header>
        <button @click=${cancel}>取消</button>
        <h2>描述</h2>
        <button @click=${() => this.save()}><b>完成</b></button>
      </header>
      ${this.box}
      <p>(${Math.min(this.box.value.length, maxLength)}/${maxLength})</p>
    </div>`);
  }

  private async save(): Promise<void> {
    // Not every browser counts an emoji as two.
    const text = StringUtil.cut(this.box.value, maxLength);
    const { id, encryptId } = this.video!;
    this.editor.hide();
    // An empty text closes the dialog without a request, so the earlier description remains.
    if (!text) return;
    // When the save fails the screen keeps the old description, while the box still holds the new
    // text for another try.
    if (!(await send(() => MyRPC.xcjl().saveVideoComment(id, encryptId, this.userId, text), { wait: '提交中...' })))
      return;
    this.description = text;
    this.draw();
  }
}
