/*
 * Puts the shared accident checklist into a practice setting and gives it two ways out: on to the
 * second lesson, or a call to 122. Either way counts the tap first, with one number for inside the
 * study and another for outside. A close button in the header stands in for the back button.
 */
import { dial } from '../core/ui/dial';
import { PhoneView } from '../core/ui/view/PhoneView';
import { accidentChecklist } from '../location/common/accidentChecklist';
import { closeButton } from '../location/common/closeButton';
import { XxmfPlace } from '../places';
import { countLessonTap } from './countTap';

/** The first lesson: when the police have to come. */
export class SetupXxmfKckpxx1View extends PhoneView {
  protected override showBackButton = false;

  override getTitle() {
    return '事故报案模拟';
  }

  override init(): void {
    super.init();
    this.setHeaderRightWidget(closeButton(() => this.backPanel.goBack()));
  }

  protected override content() {
    return accidentChecklist(
      () => this.goOn(),
      () => this.callPolice(),
    );
  }

  private goOn(): void {
    countLessonTap('无以上情况', 191, 196);
    this.goTo(new XxmfPlace('SetupXxmfKckpxx2View'));
  }

  private callPolice(): void {
    countLessonTap('拨打122', 190, 197);
    dial('122');
  }
}
