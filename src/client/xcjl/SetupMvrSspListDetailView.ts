import './SetupMvrSspListDetailView.css';
import { html, nothing } from 'lit-html';
import { MvrEventType } from '../../shared/_enum/MvrEventType';
import { MvrAppRequestData, photoRequest } from '../../shared/model/mvrssp/MvrAppRequestData';
import { DateUtil } from '../../shared/util/DateUtil';
import type { MvrEventPoint } from '../../store/MvrEventPointInfo';
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { mirrorTimePattern } from './common/parseMirrorTime';
import { MirrorListView } from './MirrorListView';
import { getNewParam } from './params';
import { type PhotoLine, photoLines } from './photoLines';
import { openSnapshot, SnapshotDeletedEvent, Snapshots } from './snapshots';

/** The photos that the mirror took, by day and place. */
export class SetupMvrSspListDetailView extends MirrorListView {
  private readonly snapshots = new Snapshots();
  private lines = photoLines(this.snapshots.load());
  /** Each photo is looked for once in a visit. */
  private readonly pictures = new Map<string | null, HTMLImageElement>();

  override getTitle() {
    return '随手拍';
  }

  override init(): void {
    super.init();
    this.on(SnapshotDeletedEvent, () => this.showStored());
  }

  override onLoad(): void {
    super.onLoad();
    // Without photos on the phone only the server can tell whether there are any.
    if (this.param(getNewParam) === null && this.lines.length) return;
    this.putParam(getNewParam, null);
    this.news.load();
  }

  protected override showRows() {
    return this.lines.length ? this.list.show(this.lines, (line) => this.row(line)) : undefined;
  }

  protected none() {
    return noDataWidget('您未使用过Movra后视镜上传过照片', 'no-photo');
  }

  private row({ day, place, photos }: PhotoLine) {
    const tile = (photo: MvrEventPoint) =>
      html`<button aria-label="${MvrEventType.fromCode(photo.type)?.name ?? ''}照片" @click=${() => openSnapshot(photo)}>
        ${this.pictureOf(photo)}
      </button>`;
    return html`<div class="mvrSspListDetail_line">
      ${day ? html`<h2>${day}</h2>` : nothing}${place ? html`<h3 class="ellipsis">${place}</h3>` : nothing}
      <div>${photos.map(tile)}</div>
    </div>`;
  }

  protected override async fetchEntries(newer: boolean) {
    const { snapshots } = this;
    if (snapshots.userId === null) return;
    const bound = snapshots.load().at(newer ? 0 : -1)?.eventtime;
    const startTime = bound ? DateUtil.format(mirrorTimePattern, bound) : null;
    const request = new MvrAppRequestData({ type: photoRequest.list, userId: snapshots.userId, newer, startTime });
    const found = await ask(MyRPC.xcjl().getUserMvrSspImageV3(request), { keep: (images) => snapshots.merge(images) });
    if (!found?.value?.length) return found && false;
    this.showStored();
    return true;
  }

  private showStored(): void {
    this.lines = photoLines(this.snapshots.load());
    this.draw();
  }

  private pictureOf(photo: MvrEventPoint): HTMLImageElement {
    const known = this.pictures.get(photo.id);
    if (known) return known;
    const picture = Object.assign(new Image(), { alt: '' });
    this.pictures.set(photo.id, picture);
    this.snapshots.findSmallPicture(photo).then((address) => address && picture.setAttribute('src', address));
    return picture;
  }
}
