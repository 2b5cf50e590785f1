import './PlateBox.css';
import { MobileConstants_ } from '../../../settings';
import { MTextBox, type TextBoxOptions } from '../../core/ui/form/MTextBox';
import { plainNumber } from '../../core/ui/form/plainNumber';
import { ProvincePanel } from './ProvincePanel';

interface PlateBoxOptions {
  /** Offers the prefixes of plates that may be registered, not of those that may be queried. */
  readonly isRegistration?: boolean;
  readonly onInput?: () => void;
}

const { plateProvince } = MobileConstants_;

/** Plates have no I and no O, since they look like digits. */
const plateText = (text: string) => text.toUpperCase().replaceAll('I', '1').replaceAll('O', '0');

/**
 * Takes a plate with its province's character apart, wherever it stands in the text. Without that character all is the
 * rest: a letter and five more may also be an electric car's, or hold a key too many.
 */
function partsOf(text: string): readonly [prefix: string, rest: string] {
  const plain = plainNumber(text);
  // These words end a plate of four. Behind a longer one a word is none of it.
  const [, prefix = '', rest = plain] =
    /((?![学警挂领使港澳试超])[\u4e00-\u9fa5][A-Z])([A-Z\d]{5,}|.*)/.exec(plain) ?? [];
  return [prefix, rest];
}

/** Nothing of a longer number falls away, typed or pasted: its beginning would be a stranger's plate. */
const plate: TextBoxOptions = { title: '车牌号码', keepsEnd: Infinity, upperCase: true };

/** A text box for a whole plate. */
export const wholePlate: TextBoxOptions = { ...plate, maxLength: 7, format: plainNumber };

/** One behind its province's character. Under that one another province's plate would be a stranger's: it stays whole. */
export const plateInProvince: TextBoxOptions = {
  ...plate,
  title: `车牌号码-${plateProvince}`,
  maxLength: 6,
  format(text) {
    const whole = plateText(partsOf(text).join(''));
    return whole.startsWith(plateProvince) ? whole.slice(1) : whole;
  },
};

/** A plate number: the prefix is chosen, the rest typed. */
export class PlateBox {
  readonly title = '车牌号码';
  readonly element = document.createElement('div');
  readonly province: ProvincePanel;
  readonly textBox: MTextBox;

  constructor({ isRegistration, onInput }: PlateBoxOptions = {}) {
    this.province = new ProvincePanel(isRegistration);
    this.textBox = new MTextBox({
      ...plate,
      placeholder: '请输入车牌号',
      maxLength: 5,
      format: (text) => this.takeApart(text),
      onInput,
    });
    this.element.className = 'PlateBox';
    this.element.append(this.province.element, this.textBox.element);
  }

  /** Who pastes a whole plate, or types it, means its prefix as well. */
  private takeApart(text: string): string {
    const [prefix, rest] = partsOf(text);
    if (prefix) this.province.setPrefix(prefix);
    return plateText(rest);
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
