import { html } from 'lit-html';
import { PlainHpzl } from '../../../shared/_enum/Hpzl';
import type { QuerySurveilRequest } from '../../../shared/model/QuerySurveilRequest';
import { type Param, param } from '../../core/params';
import { MListBox } from '../../core/ui/form/MListBox';
import { MTextBox } from '../../core/ui/form/MTextBox';
import { plainNumber } from '../../core/ui/form/plainNumber';
import { widgetListItem } from '../../core/ui/form/widgetListItem';
import { FormView } from '../../core/ui/view/FormView';
import { UserPlace } from '../../places';
import { PlateBox } from './PlateBox';
import { paperHint } from './paperHint';

/** Plate number, plate type and identification code, as every vehicle record has them. */
export type VehicleData = Pick<QuerySurveilRequest, 'hphm' | 'hpzl' | 'clsbdh'>;

/**
 * A form for a vehicle. The plate's prefix is chosen on another screen: what was typed waits until the
 * user comes back from there.
 */
export abstract class VehicleFormView extends FormView {
  protected readonly plate: PlateBox;
  protected readonly plateType: MListBox;
  protected readonly identification = new MTextBox({
    title: '车辆识别代码',
    placeholder: '后六位',
    maxLength: 6,
    keepsEnd: 6,
    upperCase: true,
    format: plainNumber,
  });
  private readonly typedParam: Param<VehicleData>;

  /** `view` is the screen's own. Registered are the user's own vehicles, and one plate type has another name there. */
  constructor(view: string, isRegistration = false) {
    super();
    this.typedParam = param(UserPlace.key, view);
    this.plate = new PlateBox({ isRegistration });
    const items = PlainHpzl.values.map(({ name, text, code }) => [isRegistration ? name : text, code] as const);
    this.plateType = new MListBox({ title: '车辆类型', items });
  }

  protected override fileInput() {
    this.putParam(this.typedParam, this.comesBack('SetupProvinceDetailView') ? this.typedVehicle() : null);
  }

  protected rows() {
    return html`<div class="card">
      ${widgetListItem(this.plate)} ${widgetListItem(this.plateType)}
      ${widgetListItem(this.identification, paperHint('identification'))}
    </div>`;
  }

  protected typedVehicle() {
    return {
      hphm: this.plate.getPlate(),
      hpzl: this.plateType.getSelectedValue(),
      clsbdh: this.identification.getText(),
    };
  }

  /** False when the form is opened anew. */
  protected restoreInput(): boolean {
    const typed = this.param(this.typedParam);
    if (typed) this.fill(typed);
    return typed !== null;
  }

  protected fill({ hphm, hpzl, clsbdh }: VehicleData): void {
    if (hphm) this.plate.setPlate(hphm);
    this.plateType.selectValue(hpzl);
    this.identification.setValue(clsbdh);
  }
}
