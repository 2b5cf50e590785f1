import { html, nothing } from 'lit-html';
import type { HljsInsurance } from '../../shared/model/HljsInsurance';
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { selectItem } from '../core/ui/list/selectItem';
import { PhoneView } from '../core/ui/view/PhoneView';
import { insurerParam, ownerFormParam } from './params';

/** The insurers to choose from for the owner's data. */
export class SetupHljsInsuranceView extends PhoneView {
  private readonly form = this.param(ownerFormParam);
  private insurers: readonly HljsInsurance[] = [];
  private chosenCode = this.form?.read().insurerCode;

  override getTitle() {
    return '保险公司';
  }

  override async init() {
    super.init();
    if (!this.checkOnline()) return;
    this.insurers = (await ask(MyRPC.hljs().getHljsInsurances(), { wait: true }))?.value ?? [];
    this.draw();
  }

  protected override content() {
    const row = (insurer: HljsInsurance) =>
      selectItem(insurer.name ?? '', insurer.code === this.chosenCode, () => this.choose(insurer));
    return this.insurers.length ? html`<div class="card">${this.insurers.map(row)}</div>` : nothing;
  }

  private choose(insurer: HljsInsurance): void {
    this.chosenCode = insurer.code;
    this.draw();
    this.form?.pickInsurer(insurer.code, insurer.name);
    this.putParam(insurerParam, insurer);
    this.backPanel.goBack();
  }
}
