import { LocalQuerySurveilInfo, saveLocalQuerySurveilInfo } from '../../../store/LocalQuerySurveilInfo';
import { clientFactory } from '../../core/MyFactoryImpl';
import { MySession } from '../../core/MySession';
import { loadCarAndJszInfo, saveCarAndJszInfo } from '../../traff/common/carAndJszInfo';
import {
  licenceStatusParam,
  surveilListParam,
  surveilListScreenParam,
  violationListParam,
  violationListScreenParam,
} from '../../traff/params';
import { savedListParam, violationDetailParam } from '../../violations/params';

/** Something has been paid: the lists of violations, the licence and the card on the home screen ask the server again. */
export function forgetFineLists(): void {
  clientFactory.putParam(surveilListParam, null);
  clientFactory.putParam(violationListParam, null);
  // The points change with a fine, also where nothing is to be paid. The form of another one still needs the licence.
  const status = clientFactory.getParam(licenceStatusParam);
  if (status) status.isOutdated = true;
  // Another vehicle's violations, and the lists as they were left.
  clientFactory.removeParams(violationDetailParam, savedListParam, surveilListScreenParam, violationListScreenParam);
  saveLocalQuerySurveilInfo(new LocalQuerySurveilInfo(), MySession.getUserId(true));
  // A camera's capture brings the licence its points.
  saveCarAndJszInfo(Object.assign(loadCarAndJszInfo(), { queryHphmDate: null, queryJszDate: null }));
}
