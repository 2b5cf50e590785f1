import { ServiceInfo } from '../../shared/_enum/ServiceInfo';
import { ServiceConsultingView } from '../core/chat/ServiceConsultingView';

/** The chat about the violations of the user's vehicles. */
export class SetupClwzServiceView extends ServiceConsultingView {
  protected override readonly service = ServiceInfo.车辆违章;
}
