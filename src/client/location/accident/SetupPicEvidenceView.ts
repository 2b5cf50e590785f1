import type { PicEvidenceRequest } from '../../../shared/model/PicEvidenceRequest';
import { MySession } from '../../core/MySession';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { PhoneView } from '../../core/ui/view/PhoneView';
import { followUpload, isUploading } from '../../core/uploads';
import { LocationPlace } from '../../places';
import { evidenceForm, takeEvidencePhoto } from '../common/evidenceForm';
import { MyLocationInfo } from '../common/MyLocationInfo';
import { askForOpenCase } from '../common/openCase';
import { accidentPhotoParams, accidentReportParam, accidentResultParam, photoPositionParam } from '../params';
import { countStep, isWithinHours } from './flow';
import { fileScene, scenePhotos } from './scene';
import { uploadReport } from './uploadReport';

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
    // Its upload may have ended while the user looked at a photo.
    const leadOn = () =>
      this.param(accidentResultParam) ? this.goTo(new LocationPlace('SetupUploadResultView')) : this.backPanel.goBack();
    this.report = this.requiredParam(accidentReportParam, leadOn);
    this.every(500, () => void MyLocationInfo.locate().catch(() => {}));
    const user = MySession.loginUser;
    if (isUploading(accidentReportParam)) followUpload(accidentReportParam);
    else if (this.report && user) askForOpenCase(this.report, user);
  }

  protected override content() {
    const { photos } = this;
    return evidenceForm(
      (at) => ({ photo: photos[at], onTap: () => this.onTile(at) }),
      () => this.submit(),
    );
  }

  private async onTile(at: number): Promise<void> {
    if (this.photos[at]) {
      this.putParam(photoPositionParam, at + 1);
      this.goTo(new LocationPlace('SetupPicDetailView'));
      return;
    }
    const photo = await takeEvidencePhoto();
    if (!photo) return;
    this.putParam(accidentPhotoParams[at], photo);
    if (this.report && at < scenePhotos) fileScene(this.report);
    this.draw();
  }

  private async submit(): Promise<void> {
    const { report } = this;
    if (!report || !this.checkOnline() || !(await isWithinHours('7:00', '19:00'))) return;
    countStep('无以上情况-提交当事人信息-上传照片-(65)', '无以上情况-提交当事人信息-上传照片-(93)');
    const { photos } = this;
    if (!report.acLat) fileScene(report);
    if (!photos.slice(0, 3).every(Boolean)) Dialogs.alert('', '请上传完整的三张事故现场照片');
    else if (!photos.slice(3, 5).every(Boolean)) Dialogs.alert('', '请上传本人和对方的行驶证和驾驶证照片');
    else if (!report.acLat) Dialogs.alert('系统提示', '获取位置失败，请重试');
    else await uploadReport(report, photos);
  }

  private get photos(): (string | null)[] {
    return accidentPhotoParams.map((photo) => this.param(photo));
  }
}
