/*
 * Takes the plate, plate type and identification code of another vehicle, checks them on the
 * phone, and then lets the server decide. A vehicle that passes is kept in carDataParam, from
 * which fileFineList later builds the request for its violations, and the phone check opens.
 */
import { html } from 'lit-html';
import { mButton } from '../core/ui/form/mButton';
import { closeKeyboard } from '../core/ui/view/closeKeyboard';
import { CoreUtil } from '../core/util/CoreUtil';
import { StringUtil } from '../core/util/StringUtil';
import { XxmfPlace } from '../places';
import { VehicleFormView } from '../traff/common/VehicleFormView';
import { countTap } from './countTap';
import { vehicleMayStudy } from './eligibility';
import { type CarData, carDataParam } from './params';
import { stepHead, vehicleTips } from './studyParts';

/** Asks for a vehicle that isn't the user's own, and asks the server whether it may take part. */
export class SetupXxmfOtherCarView extends VehicleFormView {
  protected override readonly noticeTime = 2000;

  constructor() {
    super('SetupXxmfOtherCarView');
  }

  override getTitle() {
    return '其它车辆';
  }

  override init(): void {
    super.init();
    this.restoreInput();
  }

  protected override content() {
    return html`${stepHead('车辆')}${this.rows()}${vehicleTips()}${mButton('下一步', () => this.goOn())}`;
  }

  private async goOn(): Promise<void> {
    const { hphm, hpzl, clsbdh } = this.typedVehicle();
    const { textBox } = this.plate;
    // A row's condition is true when the input is at fault. Emptiness is asked before validity, so
    // that an empty box brings the request for a plate and not the complaint about a wrong one.
    const isFit = this.passes(
      [StringUtil.isEmpty(textBox.getText()), '请输入车牌号', textBox],
      [!CoreUtil.isValidPlateNumber(hphm, hpzl), '请输入正确的车牌号码', textBox],
      [StringUtil.isEmpty(clsbdh), '请输入车辆识别代码', this.identification],
    );
    if (!isFit) return;
    closeKeyboard();
    if (!this.checkOnline()) return;
    countTap('确认驾驶证-确认车辆（其他车辆）');
    const vehicle: CarData = [hphm, hpzl!, clsbdh];
    if (!(await vehicleMayStudy(vehicle))) return;
    // Stored only once the server has agreed; a refused vehicle left here would later be filed as
    // the one that takes part.
    this.putParam(carDataParam, vehicle);
    this.goTo(new XxmfPlace('SetupCheckPhoneView'));
  }
}
