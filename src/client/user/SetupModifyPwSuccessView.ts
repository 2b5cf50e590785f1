import { donePanel } from '../core/ui/view/donePanel';
import { PhoneView } from '../core/ui/view/PhoneView';
import { UserPlace } from '../places';
import { modifyPwSuccessParam, otherIdPageParam } from './params';

/** The password is new. Every way out leads to the login, and from there home. */
export class SetupModifyPwSuccessView extends PhoneView {
  private readonly title = this.param(modifyPwSuccessParam) ?? '修改密码';

  override getTitle() {
    return this.title;
  }

  override init() {
    super.init();
    // Nobody comes back here: this screen would only lead to the login again.
    this.putParam(otherIdPageParam, true);
    this.takeBack(() => this.goTo(new UserPlace('SetupLoginView')));
  }

  override stop() {
    super.stop();
    this.putParam(modifyPwSuccessParam, null);
  }

  protected override content() {
    return donePanel('密码修改完成！', '登录', () => this.goTo(new UserPlace('SetupLoginView')));
  }
}
