/*
 * Feeds the inherited insurer list with the insurers from the server and the owner from the stored
 * form. Offline it fetches nothing.
 */
import type { HljsInsurance } from '../../shared/model/HljsInsurance';
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { InsurerListView } from './common/InsurerListView';
import { insurerParam, ownerFormParam } from './params';

/** The insurers to choose from for the owner's data. */
export class SetupHljsInsuranceView extends InsurerListView<HljsInsurance> {
  protected readonly owner = this.param(ownerFormParam)?.owner;

  protected async fetchInsurers() {
    return this.checkOnline() ? ask(MyRPC.hljs().getHljsInsurances(), { wait: true }) : undefined;
  }

  protected codeOf({ code }: HljsInsurance) {
    return code;
  }

  protected override choose(insurer: HljsInsurance): void {
    // Stored before the inherited choose runs, so the choice is in place for whatever follows.
    this.putParam(insurerParam, insurer);
    super.choose(insurer);
  }
}
