import './SetupProvinceDetailView.css';
import { html } from 'lit-html';
import { QueryCarBelongType } from '../../shared/_enum/QueryCarBelongType';
import { ask } from '../core/calls';
import { showFailureDialog } from '../core/MyAsyncCallback';
import { MyRPC } from '../core/MyRPC';
import { selectItem } from '../core/ui/list/selectItem';
import { Fetched } from '../core/ui/view/Fetched';
import { PhoneView } from '../core/ui/view/PhoneView';
import { carBelongParam, lastPrefixParam, provinceDetailParam } from './params';

/** The slide has ended by then. */
const loadDelay = 500;

/** The user chooses the prefix of a plate: a province and a letter. Whichever way they leave, the choice goes along. */
export class SetupProvinceDetailView extends PhoneView {
  private kind = QueryCarBelongType.允许查询的车辆;
  /** The letters of each province. */
  private readonly letters = new Fetched(
    () => this.query(),
    () => this.draw(),
  );
  private province = '';
  private letter = '';
  /** Off until the user has chosen among the letters that are shown. */
  private isLetterChosen = false;
  /** Whoever only looks has chosen nothing. */
  private hasChosen = false;

  override getTitle() {
    return '选择车辆归属地';
  }

  override init() {
    super.init();
    this.after(loadDelay, () => {
      if (this.takeParam(provinceDetailParam)) this.kind = QueryCarBelongType.允许登记的车辆;
      this.letters.load();
    });
  }

  protected override fileInput() {
    // Where nothing could be loaded the form keeps its prefix.
    const asked = this.param(carBelongParam);
    const prefix = this.province + this.letter;
    if (asked && prefix) this.putParam(carBelongParam, { ...asked, prefix });
    if (this.hasChosen) this.putParam(lastPrefixParam, prefix);
  }

  protected override content() {
    const letter = this.isLetterChosen ? this.letter : null;
    return this.letters.show(
      (letters) => html`<div class="provinceDetail">
        ${column('省份', [...letters.keys()], this.province, (name) => this.chooseProvince(name))}
        ${column('字母', letters.get(this.province) ?? [], letter, (name) => this.chooseLetter(name))}
      </div>`,
    );
  }

  private async query() {
    // Whoever is offline was told so when the screen opened.
    const found = await ask(MyRPC.user().getCarBelong(this.kind.code), { wait: true, fail: showFailureDialog });
    const prefixes = found?.value;
    if (!prefixes?.length) return;
    const letters = new Map<string, readonly string[]>();
    for (const prefix of prefixes) {
      const province = prefix.charAt(0);
      letters.set(province, [...(letters.get(province) ?? []), prefix.slice(1)]);
    }
    // Whoever only looks and goes back keeps the prefix of the form.
    const old = this.param(carBelongParam)?.prefix;
    const start = prefixes.find((prefix) => prefix === old) ?? prefixes[0] ?? '';
    this.province = start.charAt(0);
    this.letter = start.slice(1);
    return { value: letters };
  }

  /** The letter stays the one that was chosen last. */
  private chooseProvince(province: string): void {
    this.province = province;
    this.isLetterChosen = false;
    this.hasChosen = true;
    this.draw();
  }

  private chooseLetter(letter: string): void {
    this.letter = letter;
    this.isLetterChosen = true;
    this.hasChosen = true;
    this.draw();
  }
}

function column(label: string, names: readonly string[], chosen: string | null, onChoice: (name: string) => void) {
  const row = (name: string) => selectItem(name, name === chosen, () => onChoice(name));
  return html`<div role="radiogroup" aria-label=${label}>${names.map(row)}</div>`;
}
