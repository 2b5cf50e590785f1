import './PlateBox.css';
import { MTextBox } from '../../core/ui/form/MTextBox';
import { ProvincePanel } from './ProvincePanel';

interface PlateBoxOptions {
  /** Offers the prefixes of plates that may be registered, not of those that may be queried. */
  readonly isRegistration?: boolean;
  readonly onInput?: () => void;
}

/** Plates have no I and no O, since they look like digits. */
export const plateText = (text: string) => text.toUpperCase().replaceAll('I', '1').replaceAll('O', '0');

/** A plate number: the prefix is chosen, the rest typed. */
export class PlateBox {
  readonly title = '车牌号码';
  readonly element = document.createElement('div');
  readonly province: ProvincePanel;
  readonly textBox: MTextBox;

  constructor({ isRegistration, onInput }: PlateBoxOptions = {}) {
    this.province = new ProvincePanel(isRegistration);
    this.textBox = new MTextBox({
      title: this.title,
      placeholder: '请输入车牌号',
      maxLength: 5,
      upperCase: true,
      format: plateText,
      onInput,
    });
    this.element.className = 'PlateBox';
    this.element.append(this.province.element, this.textBox.element);
  }

  /** The whole plate; just its prefix when nothing is typed. */
  getPlate(): string {
    return this.province.getPrefix() + this.textBox.getText().toUpperCase();
  }

  /**
   * Under another prefix the rest of a plate is a stranger's: only one that was just chosen here takes its place. A bare
   * prefix is nobody's choice.
   */
  setPlate(plate: string): void {
    const rest = plate.slice(2);
    if (rest && !this.province.isChosen) this.province.setPrefix(plate.slice(0, 2));
    this.textBox.setText(rest);
  }
}
