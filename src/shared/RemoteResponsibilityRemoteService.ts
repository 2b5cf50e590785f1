/*
 * Declares two remote calls, one for a list and one for a single query, each with a request and a
 * response record of its own. Even the list call answers one record, not a bare `list(...)`, so
 * callers have to unpack it.
 */
import { RemoterespyListRequestData } from './model/remoterespy/RemoterespyListRequestData';
import { RemoterespyListResponseData } from './model/remoterespy/RemoterespyListResponseData';
import { RemoterespyRequestData } from './model/remoterespy/RemoterespyRequestData';
import { RemoterespyResponseData } from './model/remoterespy/RemoterespyResponseData';
import { method, service } from './rpc/service';

export const RemoteResponsibilityRemoteService = service(
  'RemoteResponsibilityRemoteService',
  'rrespy',
  'D76B8F1A44A782049867D5C85E3D6BB4',
  {
    listRemoterespy: method([() => RemoterespyListRequestData], () => RemoterespyListResponseData),
    queryRemoterespy: method([() => RemoterespyRequestData], () => RemoterespyResponseData),
  },
);
