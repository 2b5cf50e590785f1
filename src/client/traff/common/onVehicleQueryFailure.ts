/*
 * Turns a failed vehicle query into either an error dialog or, for the code `L-TT01`, an empty
 * list of violations. In the second case the response is saved, handed to the list screen as a
 * parameter, and completed with the inspection date once a second call has answered.
 */
import type { QuerySurveilRequest } from '../../../shared/model/QuerySurveilRequest';
import { QuerySurveilResponseV2 } from '../../../shared/model/QuerySurveilResponseV2';
import { WebTransException } from '../../../shared/rpc/WebTransException';
import { DateUtil } from '../../../shared/util/DateUtil';
import { getFailureText, handleFailure, showFailureDialog } from '../../core/MyAsyncCallback';
import { clientFactory } from '../../core/MyFactoryImpl';
import { MyRPC } from '../../core/MyRPC';
import { MessageDialog } from '../../core/ui/dialog/MessageDialog';
import { TraffPlace } from '../../places';
import { surveilListParam } from '../params';
import { collectVehicle } from './collectVehicle';
import { TraffUtil } from './TraffUtil';

/** The server refuses to list the violations of a vehicle that has none: then the empty list opens. */
export function onVehicleQueryFailure(request: QuerySurveilRequest, failure: unknown): void {
  MessageDialog.hide();
  // The type is checked first, since only a `WebTransException` is known to carry a code.
  if (!(failure instanceof WebTransException) || failure.code !== 'L-TT01') {
    showFailureDialog(failure);
    return;
  }
  collectVehicle(request);
  const response = new QuerySurveilResponseV2({ traffRecords: [], emptyMessage: getFailureText(failure) });
  TraffUtil.saveTraffSummary(request, response);
  // Not awaited, so the list opens without waiting for the date. The date is written into this
  // same object, which must therefore not be copied on the way.
  addInspectionDate(request, response);
  clientFactory.putParam(surveilListParam, response);
  clientFactory.placeController.goTo(new TraffPlace('SetupSurveilListView'));
}

/** It comes with the violations, if there are any. The open list has the same response. */
async function addInspectionDate(request: QuerySurveilRequest, response: QuerySurveilResponseV2): Promise<void> {
  const vehicle = await MyRPC.traff().queryVehicleInfo(request).catch(handleFailure);
  if (!vehicle?.inspectionDue) return;
  response.yxqz = DateUtil.formatDateTime(vehicle.inspectionDue);
  // Saved a second time, because the first save ran before the date was known.
  TraffUtil.saveTraffSummary(request, response);
}
