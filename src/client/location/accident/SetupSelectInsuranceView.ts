/*
 * Turns the companies in companiesParam into rows for PartyPickerView, with insurerChoice
 * supplying the params for each party. Without companies the list is empty, and a nameless one
 * gets a blank text.
 */
import type { InsuranceCompany } from '../../../shared/model/InsuranceCompany';
import { companiesParam } from '../params';
import { insurerChoice } from './flow';
import { PartyPickerView } from './PartyPickerView';

/** Picks a party's insurer. */
export class SetupSelectInsuranceView extends PartyPickerView<InsuranceCompany> {
  protected override readonly choice = insurerChoice;
  protected override readonly options = (this.param(companiesParam) ?? []).map((company) => ({
    text: company.name ?? '',
    value: company,
    isNeverMarked: company.id === 0,
  }));

  override getTitle() {
    return '保险公司';
  }
}
