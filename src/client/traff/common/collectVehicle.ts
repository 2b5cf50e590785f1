import type { QuerySurveilRequest } from '../../../shared/model/QuerySurveilRequest';
import { ReadStatus } from '../../../shared/model/UPushMessage';
import { handleFailure } from '../../core/MyAsyncCallback';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';
import { Toast } from '../../core/ui/dialog/Toast';
import { TraffUtil } from './TraffUtil';

const mostCollectedVehicles = 5;

/** Adds a vehicle that was asked about to the account, if the user wanted that and there is room for it. */
export async function collectVehicle(request: QuerySurveilRequest): Promise<void> {
  if (!request.enter || !request.collect || TraffUtil.countCollectedVehicles() >= mostCollectedVehicles) return;
  // The user waits for the violations: a vehicle that can't be collected is not worth a message.
  const user = await MyRPC.traff().addUserVeh(request).catch(console.warn);
  if (!user || user.userId !== MySession.getUserId()) return;
  MySession.setLoginUser(user);
  Toast.make('车辆收藏成功！', 2000).show();
  request.collect = false;
  const messages = await MyRPC.user().getPushMessage(0, 0, ReadStatus.未读.code, -1).catch(handleFailure);
  if (messages) user.mergePushMessages(messages);
}
