import './AccountFormView.css';
import { html } from 'lit-html';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { MySession } from '../core/MySession';
import { mButton } from '../core/ui/form/mButton';
import { selectItem } from '../core/ui/list/selectItem';
import { PhoneView } from '../core/ui/view/PhoneView';
import { HomePlace } from '../places';
import { maskedLicenceNo } from './common/masked';
import { licenceNote } from './licenceNote';

/** Takes the place of the licence form when the account has a licence already. */
export class SetupJszExistView extends PhoneView {
  constructor() {
    super();
    this.showBackButton = false;
  }

  override getTitle() {
    return '登记驾驶证';
  }

  override init() {
    super.init();
    this.setRightButtonText('跳 过', () => this.goHome('登陆-登记驾驶证-跳过-(175)'));
  }

  override onLoad() {
    super.onLoad();
    // The phone may not remember the user yet: after a reload there is no licence to show.
    const leadOn = () => this.goToAfterSlide(new HomePlace('SetupPreLoginView'));
    if (!MySession.loginUser) this.turnAway(leadOn);
  }

  protected override content() {
    return html`<div class="accountForm">
      <div class="card">${selectItem(maskedLicenceNo(MySession.loginUser?.licenceNo), true)}</div>
      ${licenceNote()} ${mButton('提交', () => this.goHome('登陆-登记驾驶证-完成-(174)'))}
    </div>`;
  }

  private goHome(label: string): void {
    AnalyticsUtil.trackEventChecked('登陆', '点击', label);
    this.goTo(new HomePlace());
  }
}
