import { html, nothing } from 'lit-html';
import type { DictData } from '../../../shared/model/DictData';
import { ask, ignore } from '../../core/calls';
import { MyRPC } from '../../core/MyRPC';
import { selectItem } from '../../core/ui/list/selectItem';
import { PhoneView } from '../../core/ui/view/PhoneView';
import { mirrorRegistrationParam } from '../params';

/** The insurers that the registration by serial number knows. */
export class InsuranceSelectComponentView extends PhoneView {
  private readonly form = this.param(mirrorRegistrationParam)?.form;
  private insurers: readonly DictData[] = [];
  private chosenCode = this.form?.read().insurerCode;

  override getTitle() {
    return '保险公司';
  }

  override async init() {
    super.init();
    const found = (await ask(MyRPC.ruwrg().loadRuwDictResponseData(), { fail: ignore }))?.value;
    if (found?.resultCode === 0) this.insurers = found.dicts ?? [];
    this.draw();
  }

  protected override content() {
    const chosen = this.insurers.findLast(({ value }) => value && value === this.chosenCode);
    const row = (insurer: DictData) => selectItem(insurer.name ?? '', insurer === chosen, () => this.select(insurer));
    return this.insurers.length ? html`<div class="card">${this.insurers.map(row)}</div>` : nothing;
  }

  private select({ value, name }: DictData): void {
    this.chosenCode = value;
    this.draw();
    this.form?.pickInsurer(value, name);
    this.backPanel.goBack();
  }
}
