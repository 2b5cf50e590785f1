/*
 * Turns one handed-over flag into a headline, a piece of advice and a matching picture, for a user
 * without a registered licence or without a vehicle.
 */
import './SetupAnalyseErrorView.css';
import { html, nothing } from 'lit-html';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { AnalyseView } from './AnalyseView';
import { analyseErrorParam } from './params';

const noLicence = ['您还没登记驾驶证！', '您可通过“我”->“驾驶证”来登记驾驶证信息，登记成功后即可进行驾驶证信息管理。'];
const noVehicle = ['您还没收藏车辆！', '您可通过“我”->“车辆”来添加收藏车辆，收藏成功即可进行车辆状态管理。'];

/** Says what the user has to register before there is anything to analyse. */
export class SetupAnalyseErrorView extends AnalyseView {
  private readonly isLicence = this.handedOver(analyseErrorParam);

  override getTitle() {
    return '历史违法分析';
  }

  protected override content() {
    // False is a real value here and stands for the vehicle case, so the test must be against
    // null; a plain !this.isLicence would leave that screen empty.
    if (this.isLicence === null) return nothing;
    const [headline, advice] = this.isLicence ? noLicence : noVehicle;
    const text = html`<b class="analyseError_headline">${headline}</b>${advice}`;
    return noDataWidget(text, this.isLicence ? 'no-licence' : 'empty');
  }
}
