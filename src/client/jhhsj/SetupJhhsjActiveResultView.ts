/*
 * Shows a fixed success message above the order bar at step 3. It loads nothing and reads no
 * parameter; its back action is replaced, so that it leads to the home screen.
 */
import { donePanel } from '../core/ui/view/donePanel';
import { PhoneView } from '../core/ui/view/PhoneView';
import { orderStepBar } from '../hljs/common/orderStepBar';
import { HomePlace } from '../places';

/** The mirror whose code was scanned at home is activated. */
export class SetupJhhsjActiveResultView extends PhoneView {
  override getTitle() {
    return '扫描二维码';
  }

  override init() {
    this.setBackText('服务');
    super.init();
    this.takeBack(() => this.goTo(new HomePlace()));
  }

  protected override content() {
    return donePanel('后视镜激活成功，欢迎使用!');
  }

  protected override footer() {
    return orderStepBar(3);
  }
}
