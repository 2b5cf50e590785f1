import { LocalQuerySurveilInfo, saveLocalQuerySurveilInfo } from '../../../store/LocalQuerySurveilInfo';
import { PaidEvent } from '../../core/events';
import { clientFactory } from '../../core/MyFactoryImpl';
import { MySession } from '../../core/MySession';
import { etcPaymentParam } from '../../etc/params';
import { forgetFigures, loadCarAndJszInfo, saveCarAndJszInfo } from '../../traff/common/carAndJszInfo';
import { TraffUtil } from '../../traff/common/TraffUtil';
import {
  licenceStatusParam,
  surveilListParam,
  surveilListScreenParam,
  violationListParam,
  violationListScreenParam,
} from '../../traff/params';
import { savedListParam, violationDetailParam } from '../../violations/params';

/*
 * All that a payment makes old stands here by its name. Screens that are open hear `PaidEvent`; but a payment may end
 * before the features are loaded, and what they have left in the parameters and the storage can't hear anything.
 */

/** Money has been taken, or a fine settled without any. */
export function tellPaid(): void {
  forgetFineLists();
  // Neither home nor the licence shows figures until the new ones are known.
  forgetFigures();
  TraffUtil.removeJszSummary();
  // The form asks for the balance, now or when its user is back from choosing a card.
  const tollPayment = clientFactory.getParam(etcPaymentParam);
  if (tollPayment) tollPayment.isOutdated = true;
  clientFactory.eventBus.fire(new PaidEvent());
}

/** Something is being paid: the lists of violations, the licence and the card on the home screen ask the server again. */
export function forgetFineLists(): void {
  clientFactory.putParam(surveilListParam, null);
  clientFactory.putParam(violationListParam, null);
  // The points change with a fine, also where nothing is to be paid. The licence stays, marked as old: the form for
  // another fine still needs it.
  const status = clientFactory.getParam(licenceStatusParam);
  if (status) status.isOutdated = true;
  // Another vehicle's violations, and the lists as they were left.
  clientFactory.removeParams(violationDetailParam, savedListParam, surveilListScreenParam, violationListScreenParam);
  saveLocalQuerySurveilInfo(new LocalQuerySurveilInfo(), MySession.getUserId(true));
  // Home asks for the licence, too: a camera's capture adds points to it.
  saveCarAndJszInfo(Object.assign(loadCarAndJszInfo(), { queryHphmDate: null, queryJszDate: null }));
}
