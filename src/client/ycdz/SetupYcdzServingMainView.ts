import { ServiceInfo } from '../../shared/_enum/ServiceInfo';
import { ServingView } from '../traff/common/ServingView';

/** The console of the quick-claim service: its cards lead to the screens of a case. */
export class SetupYcdzServingMainView extends ServingView {
  protected override readonly service = ServiceInfo.快撤快赔;
}
