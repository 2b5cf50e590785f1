/*
 * Shows the cases stored in the world in two steps. The list call returns short entries for one
 * user, and the acId in such an entry is what the detail call takes to find the full info and the
 * photos.
 */
import { RemoterespyListDetail } from '../../src/shared/model/remoterespy/RemoterespyListDetail';
import { RemoterespyListResponseData } from '../../src/shared/model/remoterespy/RemoterespyListResponseData';
import { RemoterespyResponseData } from '../../src/shared/model/remoterespy/RemoterespyResponseData';
import type { RemoteResponsibilityRemoteService } from '../../src/shared/RemoteResponsibilityRemoteService';
import type { Desk } from '../calls';

export const rrespyDesk: Desk<typeof RemoteResponsibilityRemoteService> = ({ world }) => ({
  listRemoterespy(request) {
    const own = world.cases.filter(({ userId }) => userId === request!.userId);
    // Copying five fields keeps the rest of the info out of the list.
    const listDetail = own.map(
      ({ info: { acId, acLat, acStatus, acTime, aclng } }) =>
        new RemoterespyListDetail({ acId, acLat, acStatus, acTime, aclng }),
    );
    return new RemoterespyListResponseData({ listDetail });
  },
  queryRemoterespy(request) {
    // An id that matches no case gives null.
    const found = world.cases.find(({ info }) => info.acId === request!.acId);
    return found ? new RemoterespyResponseData({ acInfo: found.info, acDetail: found.photos }) : null;
  },
});
