import type { DictData } from '../../../shared/model/DictData';
import { ask, ignore } from '../../core/calls';
import { MyRPC } from '../../core/MyRPC';
import { InsurerListView } from '../../hljs/common/InsurerListView';
import { mirrorRegistrationParam } from '../params';

/** The insurers that the registration by serial number knows. */
export class InsuranceSelectComponentView extends InsurerListView<DictData> {
  protected readonly form = this.param(mirrorRegistrationParam)?.form;

  override async init() {
    super.init();
    const found = (await ask(MyRPC.ruwrg().loadRuwDictResponseData(), { fail: ignore }))?.value;
    if (found?.resultCode === 0) this.showInsurers(found.dicts ?? []);
  }

  protected codeOf({ value }: DictData) {
    return value;
  }
}
