import { clientFactory } from '../../core/MyFactoryImpl';
import { violationDetailParam } from '../params';
import type { ViolationList } from '../ViolationList';
import { VehicleFines } from './VehicleFines';

/** The same for any other vehicle. The search for it has brought its violations already. */
export class OtherCarFines extends VehicleFines {
  override readonly way = 'otherCar';

  override async query(list: ViolationList): Promise<void> {
    const found = clientFactory.getParam(violationDetailParam);
    if (found) list.showReply(found);
    if (!found || list.isOfEarlierDay) await super.query(list);
  }

  protected override keep(): void {}
}
