/*
 * Adapts the vehicle list to the points study: the query is inherited, while texts, refusals, the
 * ways out and what gets stored are replaced. A null request falls through to the user's own
 * vehicle, as in VehicleFines.
 */
import { PanelType } from '../../../shared/_enum/PanelType';
import type { QuerySurveilRequest } from '../../../shared/model/QuerySurveilRequest';
import type { QuerySurveilResponseV2 } from '../../../shared/model/QuerySurveilResponseV2';
import { clientFactory } from '../../core/MyFactoryImpl';
import { XxmfPlace } from '../../places';
import { studyGoesOnParam } from '../../xxmf/params';
import { studyRefusalOf } from '../refusalOf';
import type { Totals } from '../ViolationList';
import { keepForHome, VehicleFines } from './VehicleFines';

/** The same inside the points study: one violation may be handled without its points. */
export class StudyFines extends VehicleFines {
  override readonly title = '减分办理';
  override readonly way = 'study';
  override readonly columns = [];
  override readonly countsUp = false;
  override readonly leadsToOtherCars = false;
  override readonly isKept = false;
  override readonly handleText = '减分办理';
  override readonly refusalOf = studyRefusalOf;
  override readonly rules = null;
  override readonly panelType = PanelType.学习减分.code;

  override leave(): void {
    // Filed before the way back is taken, so that it is in place when the study's screen opens.
    clientFactory.putParam(studyGoesOnParam, true);
    clientFactory.goBackTo(new XxmfPlace('SetupXxmfKckpxx4View'));
  }

  override afterPayment() {
    return new XxmfPlace('SetupXxmfView');
  }

  /**
   * Unlike the inherited method, this leaves lastViolations untouched and stores the clsbdh of the
   * request next to the plate and the count.
   */
  protected override keep(
    { hphm, clsbdh }: QuerySurveilRequest,
    { count }: Totals,
    reply: QuerySurveilResponseV2 | null,
  ) {
    keepForHome({ hphm, clsbdh, wfCount: count }, reply);
  }
}
