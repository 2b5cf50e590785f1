/*
 * Loads the cameras of one saved road and fills the inherited pager with them. `init` starts
 * `answer`, whose load sets `cameras` and then asks for their pictures. The list below the pager
 * follows its page, so both must keep the order of `cameras`.
 */
import './SetupMyRoadVideoView.css';
import { html, nothing } from 'lit-html';
import type { URoadDeviceDetail } from '../../shared/model/URoadDeviceDetail';
import type { URoadLineInfo } from '../../shared/model/URoadLineInfo';
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { Fetched } from '../core/ui/view/Fetched';
import { CameraPagerView } from './CameraPagerView';
import { savedRoadParam } from './params';

/** One saved road: its cameras' pictures, and below them the road with the camera in sight in the middle. */
export class SetupMyRoadVideoView extends CameraPagerView<URoadDeviceDetail> {
  protected readonly labels = { pictures: 'jtlkMypicBtn', video: 'jtlkMyvideoBtn' };
  private readonly road = this.requiredParam(savedRoadParam, () => this.openHome());
  /**
   * The `!` relies on `init`, which starts the load only when there is a road.
   */
  private readonly answer = new Fetched(
    () => this.loadCameras(this.road!),
    () => this.draw(),
  );

  override getTitle() {
    return this.road?.name || '实时路况';
  }

  override init(): void {
    super.init();
    if (this.road) this.answer.load();
  }

  protected override content() {
    return this.answer.show(() => (this.cameras.length ? super.content() : noDataWidget('暂无相关视频！', 'no-video')));
  }

  private async loadCameras({ roads }: URoadLineInfo) {
    const found = await ask(MyRPC.route().getRoadDeviceDetail(roads));
    // Null entries are dropped, and a failed call leaves an empty list.
    this.cameras = found?.value?.filter((camera) => camera !== null) ?? [];
    // Must follow the assignment, since `showPictures` reads `cameras`. It isn't awaited, so the
    // road can be shown while the pictures are still loading.
    if (this.cameras.length) this.showPictures();
    return found;
  }

  protected roadName() {
    return this.road?.name ?? '';
  }

  protected belowKeys() {
    if (!this.cameras.length) return nothing;
    const { page } = this.pager;
    const stop = ({ district, title, address }: URoadDeviceDetail, at: number) =>
      html`<li aria-current=${at === page}><small>${district}</small><b>${title}</b><small>${address}</small></li>`;
    // The style sheet gets the page as a number that counts from 0: the third camera gives 2.
    return html`<div class="myRoadVideo">
      <img src="images/route/roadvideo/arrow.png" width="20" height="10" alt="" />
      <ol style="--page: ${page}">${this.cameras.map(stop)}</ol>
    </div>`;
  }
}
