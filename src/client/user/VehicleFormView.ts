import { html } from 'lit-html';
import { PlainHpzl } from '../../shared/_enum/Hpzl';
import { MListBox } from '../core/ui/MListBox';
import { MTextBox } from '../core/ui/MTextBox';
import { PlateBox } from '../core/ui/PlateBox';
import { paperHint } from '../core/ui/paperHint';
import { widgetListItem } from '../core/ui/widgetListItem';
import { AccountFormView } from './AccountFormView';
import type { VehicleData } from './bindVehicle';
import { typedVehicleParam } from './params';

const plateTypes = PlainHpzl.values.map(({ name, code }) => [name, code] as const);

/**
 * A form for the user's own vehicle. The plate's prefix is chosen on another screen: what was typed
 * waits until the user comes back from there.
 */
export abstract class VehicleFormView extends AccountFormView {
  protected readonly plate = new PlateBox({ isRegistration: true });
  protected readonly plateType = new MListBox({ title: '车辆类型', items: plateTypes });
  protected readonly identification = new MTextBox({
    title: '车辆识别代码',
    placeholder: '后六位',
    maxLength: 6,
    upperCase: true,
  });

  override stop() {
    super.stop();
    const isChoosingPrefix = this.clientFactory.placeController.where?.view === 'SetupProvinceDetailView';
    this.putParam(typedVehicleParam, isChoosingPrefix ? this.typedVehicle() : null);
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

  /** False when the form is opened anew. The prefix is the one that was chosen. */
  protected restoreInput(): boolean {
    const typed = this.param(typedVehicleParam);
    if (typed) this.fill(typed);
    return typed !== null;
  }

  /** All but the plate's prefix. */
  protected fill({ hphm, hpzl, clsbdh }: VehicleData): void {
    this.plate.textBox.setText(hphm?.slice(2) ?? '');
    this.plateType.selectValue(hpzl);
    this.identification.setText(clsbdh?.slice(-6) ?? '');
  }
}
