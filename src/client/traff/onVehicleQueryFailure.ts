import type { QuerySurveilRequest } from '../../shared/model/QuerySurveilRequest';
import { QuerySurveilResponseV2 } from '../../shared/model/QuerySurveilResponseV2';
import { DateUtil } from '../../shared/util/DateUtil';
import { ask } from '../core/calls';
import { getFailureText, refusalCode, showFailureDialog } from '../core/MyAsyncCallback';
import { clientFactory } from '../core/MyFactoryImpl';
import { MyRPC } from '../core/MyRPC';
import { TraffPlace } from '../places';
import { collectVehicle } from './collectVehicle';
import { TraffUtil } from './common/TraffUtil';
import { surveilListParam, vehicleQueryParam } from './params';

/** The `fail` of a vehicle query. The server refuses to list violations where there are none: then the empty list opens. */
export function onVehicleQueryFailure(request: QuerySurveilRequest, failure: unknown): void {
  if (refusalCode(failure) !== 'L-TT01') {
    showFailureDialog(failure);
    return;
  }
  collectVehicle(request);
  const response = new QuerySurveilResponseV2({ traffRecords: [], emptyMessage: getFailureText(failure) });
  TraffUtil.saveTraffSummary(request, response);
  clientFactory.putParam(vehicleQueryParam, request);
  clientFactory.putParam(surveilListParam, response);
  clientFactory.placeController.goTo(new TraffPlace('SetupSurveilListView'));
  addInspectionDate(request, response);
}

/** It comes with the violations, if there are any. The open list has the same response. */
export function addInspectionDate(request: QuerySurveilRequest, response: QuerySurveilResponseV2): void {
  ask(MyRPC.traff().queryVehicleInfo(request), {
    keep: (vehicle) => {
      if (!vehicle?.inspectionDue) return;
      response.yxqz = DateUtil.formatDateTime(vehicle.inspectionDue);
      TraffUtil.saveTraffSummary(request, response);
    },
  });
}
