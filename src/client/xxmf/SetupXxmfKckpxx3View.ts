import { PhoneView } from '../core/ui/view/PhoneView';
import { evidenceForm, takeEvidencePhoto } from '../location/common/evidenceForm';
import { LocationPlace, XxmfPlace } from '../places';
import { countLessonTap } from './countTap';
import { lessonCase } from './lessonCase';

/** The third lesson: which photos the police need. */
export class SetupXxmfKckpxx3View extends PhoneView {
  /** They stay in this screen: a real report may be waiting with photos of its own. */
  private readonly photos: string[] = [];

  override getTitle() {
    return '拍照取证模拟';
  }

  override init(): void {
    super.init();
    this.setRightButtonText('拍摄样张', () => this.goTo(new LocationPlace('SetupSampleView')));
  }

  protected override content() {
    return evidenceForm(
      (at) => ({ photo: this.photos[at], picture: lessonCase.pictures[at], onTap: () => this.takePhoto(at) }),
      () => this.goOn(),
    );
  }

  private async takePhoto(at: number): Promise<void> {
    const photo = await takeEvidencePhoto();
    if (!photo) return;
    this.photos[at] = photo;
    this.draw();
  }

  private goOn(): void {
    countLessonTap('无以上情况-提交当事人信息-上传照片', 193, 199);
    this.goTo(new XxmfPlace('SetupXxmfKckpxx5View'));
  }
}
