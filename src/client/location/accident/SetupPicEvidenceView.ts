import type { PicEvidenceRequest } from '../../../shared/model/PicEvidenceRequest';
import { send } from '../../core/calls';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { PhoneView } from '../../core/ui/view/PhoneView';
import { LocationPlace } from '../../places';
import { evidenceForm, takeEvidencePhoto } from '../common/evidenceForm';
import { pointOf } from '../common/fixRules';
import { MyLocationInfo } from '../common/MyLocationInfo';
import { onEvidenceFailure } from '../common/postEvidence';
import {
  accidentPhotoParams,
  accidentReportParam,
  accidentResultParam,
  photoPositionParam,
  uploadTypeParam,
} from '../params';
import { countStep, isWithinHours } from './flow';
import { runningUploads, uploadReport } from './uploadReport';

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
    this.report = this.requiredParam(accidentReportParam);
    this.every(500, () => void MyLocationInfo.locate().catch(() => {}));
    const running = this.report && runningUploads.get(this.report);
    if (running) this.follow(() => running);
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
    this.draw();
  }

  private async submit(): Promise<void> {
    const { report } = this;
    if (!report || !this.checkOnline() || !(await isWithinHours('7:00', '19:00'))) return;
    countStep('无以上情况-提交当事人信息-上传照片-(65)', '无以上情况-提交当事人信息-上传照片-(93)');
    const { photos } = this;
    const where = MyLocationInfo.whereNow();
    if (!photos.slice(0, 3).every(Boolean)) Dialogs.alert('', '请上传完整的三张事故现场照片');
    else if (!photos.slice(3, 5).every(Boolean)) Dialogs.alert('', '请上传本人和对方的行驶证和驾驶证照片');
    else if (!where) Dialogs.alert('系统提示', '获取位置失败，请重试');
    else await this.follow((nextStep) => uploadReport(report, photos, pointOf(where), nextStep));
  }

  private async follow(upload: (nextStep: () => void) => Promise<string>): Promise<void> {
    const sent = await send(upload, {
      wait: '请稍后',
      keep: () => this.forgetReport(),
      fail: onEvidenceFailure,
      ifLeft: (caseId) => `您的事故报案信息已上传，编号${caseId}`,
    });
    if (!sent) return;
    this.putParam(accidentResultParam, sent.value);
    this.putParam(uploadTypeParam, 'submit');
    this.goTo(new LocationPlace('SetupUploadResultView'));
  }

  private forgetReport(): void {
    // A user who didn't wait may be writing the next one.
    if (this.param(accidentReportParam) !== this.report) return;
    this.clientFactory.removeParams(accidentReportParam, ...accidentPhotoParams);
  }

  private get photos(): (string | null)[] {
    return accidentPhotoParams.map((photo) => this.param(photo));
  }
}
