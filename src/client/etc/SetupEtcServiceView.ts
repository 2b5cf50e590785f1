import { ServiceInfo } from '../../shared/_enum/ServiceInfo';
import { ServiceConsultingView } from '../core/chat/ServiceConsultingView';

/** The chat about the toll card. */
export class SetupEtcServiceView extends ServiceConsultingView {
  protected override readonly service = ServiceInfo.ETC查询缴纳;
}
