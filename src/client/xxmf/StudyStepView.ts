import { MySession } from '../core/MySession';
import { FormView } from '../core/ui/view/FormView';
import { UserPlace } from '../places';
import type { Vehicle } from './eligibility';

/** A step into the study that reads the user's account: a guest logs in first. */
export abstract class StudyStepView extends FormView {
  protected override readonly noticeTime = 2000;
  protected readonly user = MySession.loginUser;

  override init(): void {
    super.init();
    if (!this.user) this.goToAfterLoading(new UserPlace('SetupLoginView'));
  }

  protected get boundVehicle(): Vehicle | null {
    const vehicle = this.user?.currentVehicle;
    return vehicle ? [vehicle.hphm, vehicle.hpzl, vehicle.clsbdh] : null;
  }
}
