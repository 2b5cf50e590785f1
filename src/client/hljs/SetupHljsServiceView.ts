import { ServiceInfo } from '../../shared/_enum/ServiceInfo';
import { ServiceConsultingView } from '../core/chat/ServiceConsultingView';

/** The chat of the service for bought mirrors; its buttons open the orders and the vouchers. */
export class SetupHljsServiceView extends ServiceConsultingView {
  protected override readonly service = ServiceInfo.互联驾驶;
}
