import './SetupMvrSspPictureView.css';
import { html, nothing } from 'lit-html';
import { MobileConstants_ } from '../../settings';
import { MvrEventType } from '../../shared/_enum/MvrEventType';
import { MvrAppRequestData, photoRequest } from '../../shared/model/mvrssp/MvrAppRequestData';
import { DateUtil } from '../../shared/util/DateUtil';
import { send } from '../core/calls';
import { MyNativeProxy } from '../core/MyNativeProxy';
import { MyRPC } from '../core/MyRPC';
import { MapApi } from '../core/map/MapApi';
import { MapPanel } from '../core/map/MapPanel';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { SharePopPanel } from '../core/ui/dialog/SharePopPanel';
import { PhoneView } from '../core/ui/view/PhoneView';
import { countTap } from './basics';
import { icon } from './icons';
import { PicturePanel } from './PicturePanel';
import { snapshotParam } from './params';
import { addressLine } from './photoLines';
import { markerIcon, pointOf, Snapshots } from './snapshots';

/** One photo of the mirror, and where it was taken. */
export class SetupMvrSspPictureView extends PhoneView {
  private readonly photo = this.param(snapshotParam);
  private readonly kind = MvrEventType.fromCode(this.photo?.type);
  private readonly mapPanel = new MapPanel((listener) => this.onNetwork(listener));
  private readonly picturePanel = new PicturePanel();
  private address = '';

  override getTitle() {
    const time = this.photo?.eventtime;
    return time ? html`${this.kind?.name}<small>${DateUtil.format('yyyy-MM-dd HH:mm', time)}</small>` : '随手拍';
  }

  override init(): void {
    super.init();
    if (!this.requiredParam(snapshotParam)) return;
    this.setRightButtonText('删除', () => this.askToDelete());
    this.atEnd(() => this.picturePanel.hide());
  }

  override onLoad(): void {
    super.onLoad();
    if (this.photo) this.showPlace(pointOf(this.photo));
  }

  protected override content() {
    if (!this.photo) return nothing;
    return html`<div class="mvrSspPicture">
      <button class="photo" aria-label="全屏查看" @click=${() => this.enlarge()}>
        <img src=${this.photo.imagePath ?? nothing} alt="" />
      </button>
      <div class="about">
        <p><b>${this.kind?.name}</b><span>${this.address}</span></p>
        <button aria-label="分享" @click=${() => this.share()}>${icon.share}</button>
      </div>
      <div class="map">${this.mapPanel.element}</div>
    </div>`;
  }

  private async showPlace(point: ReturnType<typeof pointOf>): Promise<void> {
    const map = await this.mapPanel.open();
    if (!this.isActive) return;
    map.setMinZoom(5);
    map.disableDragging();
    map.centerAndZoom(
      point ?? { lng: Number(MobileConstants_.centerLng), lat: Number(MobileConstants_.centerLat) },
      16,
    );
    if (!point) return;
    if (this.kind) map.addOverlay(MapApi.newMarker(point, markerIcon(this.kind.marker), 3));
    const found = await MapApi.geocoderGetLocation(point);
    this.address = addressLine(found?.address ?? '', this.photo!.direction);
    this.draw();
  }

  private enlarge(): void {
    countTap('随手拍-查看照片-全屏查看-(51)');
    this.picturePanel.show(this.photo!.imagePath ?? '');
  }

  private share(): void {
    countTap('随手拍-查看照片-分享-(50)');
    MyNativeProxy.takeScreenShot(50);
    const text = '我正在使用Movra后视镜拍摄照片，你也来试试吧！';
    SharePopPanel.show({ text, imageUrl: 'localPic', linkUrl: SharePopPanel.appAddress() });
  }

  private askToDelete(): void {
    countTap('随手拍-查看照片-删除-(52)');
    Dialogs.confirm('系统提示', '是否确认删除照片？', () => {
      countTap('随手拍-查看照片-删除-确认删除-(53)');
      this.delete();
    });
  }

  private async delete(): Promise<void> {
    if (!this.checkLogin()) return;
    const photo = this.photo!;
    const snapshots = new Snapshots();
    const request = new MvrAppRequestData({ type: photoRequest.delete, userId: snapshots.userId, photoId: photo.id });
    const deleted = await send(() => MyRPC.xcjl().delUserMvrSspImage(request), {
      wait: '正在删除照片',
      keep: () => snapshots.delete(photo),
    });
    if (deleted) this.clientFactory.goBack();
  }
}
