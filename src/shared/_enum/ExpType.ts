import { codeTable } from './codeTable';

/** What earns or costs experience points. The server takes the names. */
export const ExpType = codeTable(() => ({}), {
  UploadEvent: [],
  ShareMyRoadLine: [],
  EndMyRoadLine: [],
  WatchRoadVideo: [],
});
