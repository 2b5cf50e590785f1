import type { Param } from '../core/params';
import { PhoneView } from '../core/ui/view/PhoneView';
import { AnalysePlace } from '../places';

/** A screen of the analysis that shows what the one before has handed over. */
export abstract class AnalyseView extends PhoneView {
  /** After a reload the screens before have nothing to show either: the analysis begins anew. */
  protected handedOver<T>(param: Param<T>): T | null {
    return this.requiredParam(param, () => this.clientFactory.goBackTo(new AnalysePlace('SetupAnalyseHomeView')));
  }
}
