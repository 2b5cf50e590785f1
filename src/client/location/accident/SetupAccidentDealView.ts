import { dial } from '../../core/ui/dial';
import { PhoneView } from '../../core/ui/view/PhoneView';
import { LocationPlace } from '../../places';
import { accidentChecklist } from '../common/accidentChecklist';
import { closeButton } from '../common/closeButton';
import { findOpenCase } from '../common/openCase';
import { countStep, insurerChoice, isWithinHours, responsibilityChoice } from './flow';

/** The first step of a report: do the police have to come, or can the drivers settle it by photos? */
export class SetupAccidentDealView extends PhoneView {
  protected override showBackButton = false;

  override getTitle() {
    return '事故报案';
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

  private async goOn(): Promise<void> {
    if (!this.checkOnline()) return;
    // A case that the police have half of may be finished at any hour.
    if (!findOpenCase() && !(await isWithinHours('8:30', '19:00'))) return;
    countStep('无以上情况-(63)', '无以上情况-(91)');
    this.clientFactory.removeParams(...insurerChoice.chosen, ...responsibilityChoice.chosen);
    this.goTo(new LocationPlace('SetupAccidentMessageView'));
  }

  private callPolice(): void {
    dial('122');
    countStep('拨打122-(62)', '拨号-(90)');
  }
}
