import { ServiceInfo } from '../../shared/_enum/ServiceInfo';
import { ServiceConsultingView } from '../core/chat/ServiceConsultingView';

/** The chat about the yearly inspection. */
export class SetupClnjServiceView extends ServiceConsultingView {
  protected override readonly service = ServiceInfo.车辆年检;
}
