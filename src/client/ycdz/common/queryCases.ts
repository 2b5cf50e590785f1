/*
 * Asks the server for the cases of the current user, limited to the region and the app name from
 * the settings. The request is built anew on each call.
 */
import { MobileConstants_ } from '../../../settings';
import { RemoterespyListRequestData } from '../../../shared/model/remoterespy/RemoterespyListRequestData';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';

/** All of the user's cases. */
export function queryCases() {
  const { regionCode: acAreaId, appName: source } = MobileConstants_;
  const request = new RemoterespyListRequestData({ acAreaId, source, userId: MySession.getUserId() });
  return MyRPC.rrespy().listRemoterespy(request);
}
