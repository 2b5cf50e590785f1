import './SetupServiceGuideView.css';
import { html } from 'lit-html';
import { mButton } from '../core/ui/form/mButton';
import { PhoneView } from '../core/ui/view/PhoneView';
import { HomePlace } from '../places';
import { icon } from './icons';

/** Why the app can't take this licence for this vehicle, and where that is put right. */
export class SetupServiceGuideView extends PhoneView {
  override getTitle() {
    return '服务提示';
  }

  protected override content() {
    return html`<section class="card serviceGuide">
        <i>${icon.alertCircle}</i>
        <h2>该驾驶证未实名验证，无法办理本人非本车的交通违法</h2>
        <p>请携带本人身份证、本人银行卡至Tresko终端进行实名验证</p>
        <button @click=${() => this.goTo(new HomePlace('SetupSearchTermialMapView'))}>点击查找附近的终端&gt;&gt;</button>
      </section>
      ${mButton('返回', () => this.backPanel.goBack())}`;
  }
}
