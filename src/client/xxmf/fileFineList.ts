import { QuerySurveilRequest } from '../../shared/model/QuerySurveilRequest';
import { clientFactory } from '../core/MyFactoryImpl';
import { fineListParam } from '../violations/params';
import { carDataParam } from './params';

/** The quiz leads to the violations of the vehicle that takes part. */
export function fileFineList(): void {
  const [hphm, hpzl, clsbdh] = clientFactory.getParam(carDataParam) ?? [];
  const request = hphm ? new QuerySurveilRequest({ hphm, hpzl, clsbdh, enter: true }) : null;
  clientFactory.putParam(fineListParam, { of: 'study', request });
}
