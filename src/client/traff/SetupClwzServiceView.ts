/*
 * Sets up the service chat for vehicle violations: its query button first files whose fines to
 * list, the user's own cars, so that the list finds the parameter.
 */
import { ServiceConButton } from '../../shared/_enum/ServiceConEnum';
import { ServiceInfo } from '../../shared/_enum/ServiceInfo';
import { ServiceConsultingView } from '../core/chat/ServiceConsultingView';
import { fineListParam } from '../violations/params';

/** The chat about the violations of the user's vehicles. */
export class SetupClwzServiceView extends ServiceConsultingView {
  protected override readonly service = ServiceInfo.车辆违章;
  protected override readonly preparations = new Map([
    [ServiceConButton.违法查询, () => this.putParam(fineListParam, { of: 'ownCar' })],
  ]);
}
