/*
 * Loads a list of insurers, marks the one that the form already holds and writes a new choice back
 * into that form. Subclasses supply the call, the code of an insurer and the form's data. `init`
 * starts `query`, which sets `chosen` before it hands the list on, so the rows can be drawn with
 * the mark in place.
 */
import { html } from 'lit-html';
import type { HljsRegisterData } from '../../../shared/model/HljsRegisterData';
import type { Answer } from '../../core/calls';
import { noDataWidget } from '../../core/ui/list/noDataWidget';
import { selectItem } from '../../core/ui/list/selectItem';
import { Fetched } from '../../core/ui/view/Fetched';
import { PhoneView } from '../../core/ui/view/PhoneView';

/** The insurers to choose from for an `OwnerForm`. Each way of registering a mirror has a list of its own. */
export abstract class InsurerListView<T extends { readonly name: string | null }> extends PhoneView {
  /** What the form held; it finds the choice there. */
  protected abstract readonly owner: HljsRegisterData | undefined;
  private readonly insurers = new Fetched(
    () => this.query(),
    () => this.draw(),
  );
  private chosen: T | undefined;

  override getTitle() {
    return '保险公司';
  }

  override init() {
    super.init();
    this.insurers.load();
  }

  protected abstract fetchInsurers(): Promise<Answer<readonly T[] | null> | undefined>;

  protected abstract codeOf(insurer: T): string | null;

  protected override content() {
    // Compared by identity, which works because `chosen` is taken from the same fetched list.
    const row = (insurer: T) => selectItem(insurer.name ?? '', insurer === this.chosen, () => this.choose(insurer));
    return this.insurers.show((insurers) =>
      insurers?.length ? html`<div class="card">${insurers.map(row)}</div>` : noDataWidget('暂无信息'),
    );
  }

  private async query() {
    const found = await this.fetchInsurers();
    const code = this.owner?.insurerCode;
    // If several insurers share the code, the last one is marked; without a code none is.
    this.chosen = code ? found?.value?.findLast((insurer) => this.codeOf(insurer) === code) : undefined;
    return found;
  }

  protected choose(insurer: T): void {
    this.chosen = insurer;
    this.draw();
    // Changes the form's own object, so it has to happen before going back.
    if (this.owner) Object.assign(this.owner, { insurerCode: this.codeOf(insurer), insurerName: insurer.name });
    this.backPanel.goBack();
  }
}
