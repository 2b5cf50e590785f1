import { PanelType } from '../../../shared/_enum/PanelType';
import { QuerySurveilRequest } from '../../../shared/model/QuerySurveilRequest';
import type { QuerySurveilResponseV2 } from '../../../shared/model/QuerySurveilResponseV2';
import type { UUser } from '../../../shared/model/UUser';
import { clientFactory } from '../../core/MyFactoryImpl';
import { XxmfPlace } from '../../places';
import { type CarData, studyGoesOnParam } from '../../xxmf/params';
import { studyRefusalOf } from '../refusalOf';
import type { Totals } from '../ViolationList';
import { type Summary, twoLines } from './Fines';
import { keepForHome, ownPlate, ownRequest, VehicleFines } from './VehicleFines';

/** Of the vehicle that takes part in the points study: one of them may be handled without its points. */
export class StudyFines extends VehicleFines {
  override readonly way = 'study';
  override readonly handleText = '减分办理';
  override readonly refusalOf = studyRefusalOf;
  override readonly rules = null;
  override readonly isKept = false;
  override readonly panelType = PanelType.学习减分.code;
  private readonly vehicle: CarData | null;

  constructor(vehicle: CarData | null) {
    super();
    this.vehicle = vehicle;
  }

  get title() {
    return twoLines('减分办理', this.vehicle?.[0] ?? ownPlate());
  }

  protected requestOf(user: UUser) {
    if (!this.vehicle) return ownRequest(user);
    const [hphm, hpzl, clsbdh] = this.vehicle;
    return new QuerySurveilRequest({ hphm, hpzl, clsbdh, enter: true });
  }

  protected override keep(request: QuerySurveilRequest, totals: Totals, reply: QuerySurveilResponseV2 | null): void {
    keepForHome(request, totals, reply, { clsbdh: request.clsbdh });
  }

  override summary(): Summary {
    return [];
  }

  override leave(): void {
    clientFactory.putParam(studyGoesOnParam, true);
    clientFactory.goBackTo(new XxmfPlace('SetupXxmfKckpxx4View'));
  }

  override afterPayment() {
    return new XxmfPlace('SetupXxmfView');
  }
}
