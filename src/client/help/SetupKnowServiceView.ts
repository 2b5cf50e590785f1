/*
 * Runs the inherited consulting chat for the service 知道. It supplies the title and the back label,
 * which is set before the inherited chat starts, and sends the back button to the knowledge
 * search.
 */
import { ServiceInfo } from '../../shared/_enum/ServiceInfo';
import { ServiceConsultingView } from '../core/chat/ServiceConsultingView';
import { HelpPlace } from '../places';

/** The chat with the desk that writes the knowledge base. */
export class SetupKnowServiceView extends ServiceConsultingView {
  protected override readonly service = ServiceInfo.知道;

  override getTitle() {
    return '意见反馈';
  }

  protected override initChat() {
    this.setBackText('知道');
    super.initChat();
  }

  protected override onBackButtonPressed() {
    this.clientFactory.goBackTo(new HelpPlace('SetupKnowSearchView'));
  }
}
