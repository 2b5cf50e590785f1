import type { QuerySurveilRequest } from '../../shared/model/QuerySurveilRequest';
import { ReadStatus } from '../../shared/model/UPushMessage';
import { ask, quietly } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { Toast } from '../core/ui/dialog/Toast';
import { present } from '../core/util/present';
import { TraffUtil } from './common/TraffUtil';

const mostCollectedVehicles = 5;

export const hasRoomForVehicle = () => TraffUtil.countCollectedVehicles() < mostCollectedVehicles;

/** Adds a vehicle that was asked about to the account, if the user wanted that and there is room for it. */
export function collectVehicle(request: QuerySurveilRequest): void {
  if (!request.enter || !request.collect || !hasRoomForVehicle()) return;
  // The user waits for the violations: a vehicle that can't be collected is not worth a message.
  quietly(MyRPC.traff().addUserVeh(request).then(present), (user) => {
    MySession.setLoginUser(user);
    Toast.make('车辆收藏成功！', 2000).show();
    request.collect = false;
    ask(MyRPC.user().getPushMessage(0, 0, ReadStatus.未读.code, -1), {
      keep: (messages) => messages && user.mergePushMessages(messages),
    });
  });
}
