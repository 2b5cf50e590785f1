import type { QuerySurveilRequest } from '../../../shared/model/QuerySurveilRequest';
import { clientFactory } from '../../core/MyFactoryImpl';
import { cllxParam } from '../../pay/params';
import { violationDetailParam } from '../params';
import type { ViolationList } from '../ViolationList';
import { twoLines } from './Fines';
import { noneOfVehicle, VehicleFines } from './VehicleFines';

/** Of any other vehicle. The search for it has brought them already. */
export class OtherCarFines extends VehicleFines {
  override readonly way = 'otherCar';
  override readonly countsUp = true;
  override readonly leadsToOtherCars = true;
  private readonly request: QuerySurveilRequest;

  constructor(request: QuerySurveilRequest) {
    super();
    this.request = request;
  }

  get title() {
    return twoLines('违法查询', this.request.hphm);
  }

  protected requestOf() {
    return this.request;
  }

  override async query(list: ViolationList): Promise<void> {
    const found = clientFactory.getParam(violationDetailParam);
    if (!found) return super.query(list);
    clientFactory.putParam(cllxParam, found.cllx);
    list.showReply(found, noneOfVehicle);
  }
}
