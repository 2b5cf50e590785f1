import { ServiceInfo } from '../../shared/_enum/ServiceInfo';
import { ServiceConsultingView } from '../core/chat/ServiceConsultingView';

/** The chat about renewing a licence. */
export class SetupJszhzServiceView extends ServiceConsultingView {
  protected override readonly service = ServiceInfo.驾驶证换证;
}
