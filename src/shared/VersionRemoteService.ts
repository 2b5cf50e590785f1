import { int, text } from './rpc/record';
import { method, nothing, service } from './rpc/service';

export const VersionRemoteService = service('VersionRemoteService', 'version', '99CB624E8AD661CEC498C3683CF4CF3C', {
  /** (region code: the province's two digits and "00") Answers the province's name. */
  getCityName: method([text], text),
  /** (the device as JSON text, the error with its causes) */
  logError: method([text, text], nothing),
  /** (version code, version name, platform) Answers where to get a newer version, empty or null when there is none. */
  newVersion: method([int, text, text], text),
});
