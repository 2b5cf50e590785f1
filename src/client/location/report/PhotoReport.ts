import type { Address } from '../../../platform/map';
import { UploadType } from '../../../shared/_enum/UploadType';
import type { LinePoint } from '../../../shared/model/LinePoint';
import { headingToDirection } from '../../../shared/model/UploadRequest';
import { DateUtil } from '../../../shared/util/DateUtil';
import { AnalyticsUtil } from '../../core/AnalyticsUtil';
import { MapApi } from '../../core/map/MapApi';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { takePhoto } from '../../core/ui/photo/takePhoto';
import { followUpload, isUploading, upload } from '../../core/uploads';
import { isExact, isRecent, pointOf, refused } from '../common/fixRules';
import { MyLocationInfo } from '../common/MyLocationInfo';
import { keepOwnEvent, reporterId } from '../events/ownEvents';
import type { MapHost } from '../MapHost';
import { markOnDrives, placeNameOf, postFailedText, postingText, postReport, type Report } from './postReport';
import { UploadPanel } from './UploadPanel';
import { UploadSuccessPanel } from './UploadSuccessPanel';

export type Kind = (typeof UploadType.values)[number];

const count = (label: string) => AnalyticsUtil.trackEventChecked('路上', '点击', label);

/** One report of what the user sees on the road, with a photo or without. */
export class PhotoReport {
  private readonly host: MapHost;
  private readonly kind: Kind;
  private readonly onStored: () => void;
  private readonly panel: UploadPanel;
  private where: LinePoint | null = null;
  private picture: string | null = null;
  private eventtime: string | undefined;
  /** The map was left with the card open. */
  private isLeftOpen = false;

  constructor(host: MapHost, kind: Kind, onStored: () => void) {
    this.host = host;
    this.kind = kind;
    this.onStored = onStored;
    this.panel = new UploadPanel({
      title: `上报${kind.name}`,
      onTakePhoto: () => this.takePhoto(),
      onSubmit: () => this.submitReport(),
    });
  }

  /** A parked car is reported by its photo: the camera comes first. */
  begin(): void {
    count('路上-上报路况-(102)');
    this.host.atEnd(() => {
      this.isLeftOpen = this.panel.open;
      this.panel.hide();
    });
    this.findPosition();
    if (this.kind === UploadType.违停) this.takePhoto();
    else this.panel.show();
  }

  /** However long it takes: a photo from a tunnel waits for the way out. */
  private async findPosition(): Promise<void> {
    const { panel } = this;
    this.where = null;
    panel.showPosition('searched');
    this.where = await MyLocationInfo.locateExactly(
      () => panel.open,
      (failure) => panel.showPosition(failure?.code === refused ? 'refused' : 'searched'),
    );
    if (this.where) panel.showPosition('recorded');
  }

  /** The card may have been open for a while, and the car has gone on. */
  private renewPosition(): void {
    const where = MyLocationInfo.whereNow();
    if (where && isExact(where)) this.where = where;
    else this.findPosition();
  }

  private async takePhoto(): Promise<void> {
    if (isUploading(this)) return followUpload(this);
    const { panel } = this;
    count('路上-上报路况-拍照-(103)');
    const photo = await takePhoto({ quality: 50, maxWidth: 2048, maxHeight: 1152 });
    if (!photo) {
      if (!panel.isShown) panel.hide();
      return;
    }
    this.picture = photo;
    if (this.where) this.renewPosition();
    await panel.showPhoto(photo);
    if (panel.open && !panel.isShown) panel.show();
  }

  private submitReport(): void {
    if (this.where && !this.picture && !isRecent(this.where)) this.renewPosition();
    const { where, picture, panel } = this;
    if (!where) return;
    const heading = where.heading ?? MyLocationInfo.whereNow()?.heading;
    const eventcontent = heading ? headingToDirection(heading) : '';
    this.eventtime ??= DateUtil.formatDateTime(new Date());
    const report = { type: this.kind.code, point: pointOf(where), eventcontent, eventtime: this.eventtime, picture };
    count(picture ? '路上-上报路况-拍照后-提交-(105)' : '路上-上报路况-直接上报-(104)');
    // Whoever closes the card takes the report back.
    const isWanted = () => panel.open || this.isLeftOpen;
    upload(this, {
      name: `上报${this.kind.name}`,
      wait: postingText,
      post: (nextStep) => postReport(report, nextStep, isWanted),
      keep: (receipt) => {
        if (!receipt) return;
        panel.hide();
        if (receipt.isAccepted) UploadSuccessPanel.show({ points: receipt.points });
        else Dialogs.alert('系统提示', postFailedText);
        this.storeUploadedEvent(report, receipt.address);
      },
      failed: postFailedText,
    });
  }

  private async storeUploadedEvent(report: Report, postedAddress: Address): Promise<void> {
    const { type, point, picture, eventcontent: eventContent } = report;
    const userId = reporterId();
    markOnDrives(report);
    const address = (await MapApi.geocoderGetLocation(point)) ?? postedAddress;
    const { city, district } = address.addressComponents;
    keepOwnEvent({ ...point, type, picture, eventContent, city, district, eventName: placeNameOf(address), userId });
    this.onStored();
  }
}
