import { ServiceInfo } from '../../shared/_enum/ServiceInfo';
import { ServiceConsultingView } from '../core/chat/ServiceConsultingView';

/** The chat of the service for illegal parking; its buttons open the report and the records. */
export class SetupPwtServiceView extends ServiceConsultingView {
  protected override readonly service = ServiceInfo.拍违停;
}
