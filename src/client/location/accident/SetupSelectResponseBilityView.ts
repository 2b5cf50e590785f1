import { AC_Responsibility } from '../../../shared/_enum/MyEnum';
import { responsibilityChoice } from './flow';
import { PartyPickerView } from './PartyPickerView';

/** Picks how much of the accident a party admits to. */
export class SetupSelectResponseBilityView extends PartyPickerView<number> {
  protected override readonly choice = responsibilityChoice;
  protected override readonly options = AC_Responsibility.values.map(({ name, code }) => ({ text: name, value: code }));

  override getTitle() {
    return '责任类型';
  }
}
