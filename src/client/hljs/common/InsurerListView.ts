import { html, nothing } from 'lit-html';
import { selectItem } from '../../core/ui/list/selectItem';
import { PhoneView } from '../../core/ui/view/PhoneView';
import type { OwnerForm } from './OwnerForm';

/** The insurers to choose from for an `OwnerForm`. Each way of registering a mirror has a list of its own. */
export abstract class InsurerListView<T extends { readonly name: string | null }> extends PhoneView {
  protected abstract readonly form: OwnerForm | null | undefined;
  private insurers: readonly T[] = [];
  private chosen: T | undefined;

  override getTitle() {
    return '保险公司';
  }

  protected abstract codeOf(insurer: T): string | null;

  protected showInsurers(insurers: readonly T[]): void {
    const code = this.form?.read().insurerCode;
    this.insurers = insurers;
    this.chosen = code ? insurers.findLast((insurer) => this.codeOf(insurer) === code) : undefined;
    this.draw();
  }

  protected override content() {
    const row = (insurer: T) => selectItem(insurer.name ?? '', insurer === this.chosen, () => this.choose(insurer));
    return this.insurers.length ? html`<div class="card">${this.insurers.map(row)}</div>` : nothing;
  }

  protected choose(insurer: T): void {
    this.chosen = insurer;
    this.draw();
    this.form?.pickInsurer(this.codeOf(insurer), insurer.name);
    this.backPanel.goBack();
  }
}
