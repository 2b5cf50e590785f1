import { ServiceInfo } from '../../shared/_enum/ServiceInfo';
import { prepareServiceButton } from '../core/chat/serviceButtons';
import { ServingView } from './common/ServingView';
import { openAsUser } from './openAsUser';

/** The console about the violations of the user's vehicles. */
export class SetupClwzServingMainView extends ServingView {
  protected override readonly service = ServiceInfo.车辆违章;

  protected override defaultTitle() {
    return '车辆违法';
  }

  protected override tabs() {
    return (
      [
        ['违法查询', 'SetupQueryViolationsView'],
        ['历史违法', 'SetupViolationsHistoryView'],
      ] as const
    ).map(([label, view]) => ({
      label,
      onTap() {
        prepareServiceButton(label);
        openAsUser(view);
      },
    }));
  }
}
