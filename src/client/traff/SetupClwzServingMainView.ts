/*
 * Gives the vehicle violations console its title and two tabs, one for the query and one for the
 * history, both opened through the check for a user.
 */
import { ServiceInfo } from '../../shared/_enum/ServiceInfo';
import { fineListParam } from '../violations/params';
import { ServingView } from './common/ServingView';
import { openAsUser } from './openAsUser';

/** The console about the violations of the user's vehicles. */
export class SetupClwzServingMainView extends ServingView {
  protected override readonly service = ServiceInfo.车辆违章;

  protected override defaultTitle() {
    return '车辆违法';
  }

  protected override tabs() {
    const query = () => {
      // Has to be set before the screen opens, which otherwise wouldn't be told whose fines are
      // meant.
      this.putParam(fineListParam, { of: 'ownCar' });
      openAsUser('SetupQueryViolationsView');
    };
    return [
      { label: '违法查询', onTap: query },
      { label: '历史违法', onTap: () => openAsUser('SetupViolationsHistoryView') },
    ];
  }
}
