/*
 * Fills the shared insurers' list with dictionary entries from the registration service and tells
 * it which field of an entry is the code.
 */
import type { DictData } from '../../../shared/model/DictData';
import type { DictResponseData } from '../../../shared/model/DictResponseData';
import { ask, ignore } from '../../core/calls';
import { MyRPC } from '../../core/MyRPC';
import { InsurerListView } from '../../hljs/common/InsurerListView';
import { mirrorRegistrationParam } from '../params';

/** The insurers that the registration by serial number knows. */
export class InsuranceSelectComponentView extends InsurerListView<DictData> {
  protected readonly owner = this.param(mirrorRegistrationParam)?.owner;

  protected fetchInsurers() {
    const readList = (reply: DictResponseData | null) => {
      // A null reply gives undefined here and throws as well, so both cases reach ask as a failed
      // call, which ignore passes over in silence.
      if (reply?.resultCode !== 0) throw new Error(`The list is refused: ${reply?.resultCode}`);
      return reply.dicts;
    };
    return ask(MyRPC.ruwrg().loadRuwDictResponseData().then(readList), { fail: ignore });
  }

  protected codeOf({ value }: DictData) {
    return value;
  }
}
