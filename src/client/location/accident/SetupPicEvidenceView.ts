import type { PicEvidenceRequest } from '../../../shared/model/PicEvidenceRequest';
import { MapGeolocation } from '../../core/map/MapGeolocation';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { PhoneView } from '../../core/ui/view/PhoneView';
import { followUpload, uploadForm } from '../../core/uploads';
import { LocationPlace } from '../../places';
import { evidenceForm, takeEvidencePhoto } from '../common/evidenceForm';
import { MyLocationInfo } from '../common/MyLocationInfo';
import { accidentPhotoParams, accidentReportParam, accidentResultParam, photoPositionParam } from '../params';
import { countStep, isWithinHours } from './flow';
import { placeScene, scenePhotos } from './scene';
import { findCase, uploadReport } from './uploadReport';

const bestFix = { enableHighAccuracy: true, maximumAge: 0, timeout: 5000 };

/** The third step of a report: six photos, and the upload. Every photo is filed the moment it is taken. */
export class SetupPicEvidenceView extends PhoneView {
  private report: PicEvidenceRequest | null = null;

  override getTitle() {
    return '拍照取证';
  }

  override init(): void {
    this.setBackText('当事人信息');
    super.init();
    this.setRightButtonText('拍摄样张', () => this.goTo(new LocationPlace('SetupSampleView')));
    // The report's upload may have ended while the user looked at a photo.
    const leadOn = () =>
      this.param(accidentResultParam) ? this.goTo(new LocationPlace('SetupUploadResultView')) : this.backPanel.goBack();
    this.report = this.requiredParam(accidentReportParam, leadOn);
    let isLooking = false;
    this.every(500, async () => {
      if (isLooking) return;
      isLooking = true;
      await this.findPlace();
      isLooking = false;
    });
    followUpload(accidentReportParam);
  }

  protected override content() {
    const { photos, hasScene } = this;
    const form = evidenceForm(
      (at) => ({
        photo: photos[at],
        ...(hasScene && at < scenePhotos && { picture: 'images/state/success.svg' }),
        onTap: () => this.onTile(at),
      }),
      () => this.submit(),
    );
    return uploadForm(accidentReportParam, form);
  }

  /** A rough fix comes at once, the phone's best one when its receiver has woken up. */
  private async findPlace(): Promise<void> {
    const place = () => this.report && placeScene(this.report);
    await MyLocationInfo.locate().then(place, () => {});
    const fix = await MapGeolocation.getCurrentPosition(bestFix).catch(() => null);
    if (!fix) return;
    MyLocationInfo.note(fix);
    place();
  }

  /** The police have the photos of the scene. They may get better ones, and need none. */
  private get hasScene(): boolean {
    return Boolean(this.param(accidentReportParam)?.acId);
  }

  private async onTile(at: number): Promise<void> {
    if (this.photos[at]) {
      this.putParam(photoPositionParam, at + 1);
      this.goTo(new LocationPlace('SetupPicDetailView'));
      return;
    }
    const photo = await takeEvidencePhoto();
    if (!photo) return;
    if (this.report && at < scenePhotos) placeScene(this.report, at);
    this.putParam(accidentPhotoParams[at], photo);
    this.draw();
  }

  private async submit(): Promise<void> {
    const { report } = this;
    if (!report || !this.checkOnline()) return;
    // A case that the police have half of may be finished at any hour. After a lost answer only they know of it.
    const isBegun = async () => {
      const found = report.isNew ? await findCase(report) : null;
      report.acId ??= found;
      return report.acId !== null;
    };
    if (!report.acId && !(await isWithinHours('7:00', '19:00', isBegun))) return;
    countStep('无以上情况-提交当事人信息-上传照片-(65)', '无以上情况-提交当事人信息-上传照片-(93)');
    const { photos } = this;
    if (!this.hasScene && !photos.slice(0, 3).every(Boolean)) Dialogs.alert('', '请上传完整的三张事故现场照片');
    else if (!photos.slice(3, 5).every(Boolean)) Dialogs.alert('', '请上传本人和对方的行驶证和驾驶证照片');
    else if (report.acLat) await uploadReport(report, photos);
    else if (!MyLocationInfo.whereNow()) Dialogs.alert('系统提示', '获取位置失败，请重试');
    else this.askForPlace(report, photos);
  }

  /** The phone has found its position too late to know whether the user is still there. */
  private askForPlace(report: PicEvidenceRequest, photos: readonly (string | null)[]): void {
    const question = '拍照时没有取得事故现场的位置。如果您还在现场，可以现在提交；已经离开的，请拨打122。';
    const submit = () => {
      placeScene(report, 0);
      uploadReport(report, photos);
    };
    Dialogs.confirm('系统提示', question, submit, { ok: '在现场，提交' });
  }

  private get photos(): (string | null)[] {
    return accidentPhotoParams.map((photo) => this.param(photo));
  }
}
