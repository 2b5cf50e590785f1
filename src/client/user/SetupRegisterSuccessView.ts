/*
 * Confirms a finished registration with a panel whose button leads home, while the back action
 * leads to the default UserPlace instead of into the finished steps.
 */
import { donePanel } from '../core/ui/view/donePanel';
import { PhoneView } from '../core/ui/view/PhoneView';
import { HomePlace, UserPlace } from '../places';

/** The end of a registration. */
export class SetupRegisterSuccessView extends PhoneView {
  override getTitle() {
    return '注册成功';
  }

  override init() {
    super.init();
    this.takeBack(() => this.goTo(new UserPlace()));
  }

  protected override content() {
    return donePanel('用户注册成功！', '注册完成', () => this.goTo(new HomePlace()));
  }
}
