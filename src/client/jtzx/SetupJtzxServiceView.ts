import { ServiceInfo } from '../../shared/_enum/ServiceInfo';
import { ServiceConsultingView } from '../core/chat/ServiceConsultingView';

/** The day's traffic news: there is nobody to write to. */
export class SetupJtzxServiceView extends ServiceConsultingView {
  protected override readonly service = ServiceInfo.交通资讯;

  protected override hasServiceBar() {
    return false;
  }
}
