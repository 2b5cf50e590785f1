import { html } from 'lit-html';
import { QuerySurveilRequest } from '../../shared/model/QuerySurveilRequest';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { enterKeyButton } from '../core/ui/form/mButton';
import { closeKeyboard } from '../core/ui/view/closeKeyboard';
import { CoreUtil } from '../core/util/CoreUtil';
import { present } from '../core/util/present';
import { StringUtil } from '../core/util/StringUtil';
import { VehicleFormView } from '../traff/common/VehicleFormView';
import { fineListParam, violationDetailParam } from './params';

/** Asks for the violations of any vehicle; the list before this screen shows them. */
export class SetupQueryOtherCarView extends VehicleFormView {
  constructor() {
    super('SetupQueryOtherCarView');
  }

  override getTitle() {
    return '违法查询';
  }

  override init(): void {
    this.setBackText('违法查询');
    super.init();
    this.restoreInput();
  }

  protected override content() {
    return html`${this.rows()} ${enterKeyButton('查询', () => this.query())}`;
  }

  private async query(): Promise<void> {
    const vehicle = this.typedVehicle();
    const { textBox } = this.plate;
    const isFit = this.passes(
      [StringUtil.isEmpty(textBox.getText()), '请输入车牌号', textBox],
      [!CoreUtil.isValidPlateNumber(vehicle.hphm, vehicle.hpzl), '请输入正确的车牌号码', textBox],
      [StringUtil.isEmpty(vehicle.clsbdh), '请输入车辆识别代码', this.identification],
    );
    if (!isFit) return;
    closeKeyboard();
    if (!this.checkOnline()) return;
    const request = new QuerySurveilRequest({ ...vehicle, enter: true });
    const found = await ask(MyRPC.traff().queryTraffsV2(request).then(present), { wait: true, canBeTakenBack: true });
    if (!found) return;
    AnalyticsUtil.trackEventChecked('车辆违章', '点击', '车辆违法-违法列表-其他车辆-查询-(16)');
    this.putParam(fineListParam, { of: 'otherCar', request });
    this.putParam(violationDetailParam, found.value);
    this.clientFactory.goBack();
  }
}
