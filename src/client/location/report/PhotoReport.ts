import type { Address, Point } from '../../../platform/map';
import type { Failure, Fix } from '../../../platform/shell';
import { UploadType } from '../../../shared/_enum/UploadType';
import { headingToDirection } from '../../../shared/model/UploadRequest';
import { AnalyticsUtil } from '../../core/AnalyticsUtil';
import { tellPositionFailure } from '../../core/map/GeolocationControl';
import { MapApi } from '../../core/map/MapApi';
import { MapGeolocation } from '../../core/map/MapGeolocation';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { takePhoto } from '../../core/ui/photo/takePhoto';
import { upload } from '../../core/uploads';
import { isJump, linePointOf, pointOf, refused, worstAccuracy } from '../common/fixRules';
import { MyLocationInfo } from '../common/MyLocationInfo';
import { keepOwnEvent, reporterId } from '../events/ownEvents';
import type { MapHost } from '../MapHost';
import { markOnDrives, placeNameOf, postFailedText, postingText, postReport, type Report } from './postReport';
import { UploadPanel } from './UploadPanel';
import { UploadSuccessPanel } from './UploadSuccessPanel';

export type Kind = (typeof UploadType.values)[number];

const retryPause = 1000;
const mostTries = 3;

const count = (label: string) => AnalyticsUtil.trackEventChecked('路上', '点击', label);

/** One report of what the user sees on the road, with a photo or without. */
export class PhotoReport {
  private readonly host: MapHost;
  private readonly kind: Kind;
  private readonly onStored: () => void;
  private readonly panel: UploadPanel;
  private point: Point | null = null;
  private direction = '';
  private picture: string | null = null;
  private isFailureTold = false;
  private tries = 0;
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
    this.requestPosition();
    if (this.kind === UploadType.违停) this.takePhoto();
    else this.panel.show();
  }

  private async requestPosition(): Promise<void> {
    if (!this.panel.open) return;
    const outcome = await MapGeolocation.getCurrentPosition({ maximumAge: 0, timeout: 5000 }).then(
      (fix) => ({ fix, failure: null }),
      (failure: Failure) => ({ fix: null, failure }),
    );
    if (!this.panel.open) return;
    const { referenceFix } = MyLocationInfo;
    const fix = outcome.fix && outcome.fix.accuracy < worstAccuracy ? outcome.fix : null;
    if (fix && isPlausibleFix(fix)) {
      if (fix.heading) this.direction = headingToDirection(fix.heading);
      this.setPoint(pointOf(fix));
    } else if (referenceFix) this.setPoint(pointOf(referenceFix));
    else if (fix || ++this.tries >= mostTries) {
      this.panel.hide();
      Dialogs.alert('系统提示', '定位超时，请稍候再试！');
    } else this.tryAgain(outcome.failure);
  }

  private setPoint(point: Point): void {
    this.point = point;
    this.panel.showPositionRecorded();
  }

  private tryAgain(failure: Failure | null): void {
    if (failure && !this.isFailureTold) {
      this.isFailureTold = true;
      tellPositionFailure(failure);
    }
    // Waiting doesn't change the user's no.
    if (failure?.code === refused) this.panel.hide();
    else this.host.after(retryPause, () => this.requestPosition());
  }

  private async takePhoto(): Promise<void> {
    const { panel } = this;
    count('路上-上报路况-拍照-(103)');
    const photo = await takePhoto({ quality: 50, maxWidth: 2048, maxHeight: 1152 });
    if (!photo) {
      if (!panel.isShown) panel.hide();
      return;
    }
    this.picture = photo;
    await panel.showPhoto(photo);
    if (panel.open && !panel.isShown) panel.show();
  }

  private submitReport(): void {
    const { point, picture, panel } = this;
    if (!point) return;
    const { lastHeading } = MyLocationInfo;
    const eventcontent = this.direction || (lastHeading ? headingToDirection(lastHeading) : '');
    const report = { type: this.kind.code, point, eventcontent, picture };
    count(picture ? '路上-上报路况-拍照后-提交-(105)' : '路上-上报路况-直接上报-(104)');
    const isWanted = () => {
      // Whoever closes the card takes the report back.
      if (!panel.open && !this.isLeftOpen) return false;
      panel.hide();
      return true;
    };
    upload(this, {
      name: `上报${this.kind.name}`,
      wait: postingText,
      post: (nextStep) => postReport(report, nextStep, isWanted),
      keep: (receipt) => {
        if (!receipt) return;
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

function isPlausibleFix(fix: Fix): boolean {
  const [reference = MyLocationInfo.referenceFix] = MyLocationInfo.runs.flatMap(({ track }) => track.slice(-1));
  return !reference || !isJump(reference, linePointOf(fix));
}
