import { MyEventPointReleaseInfo } from '../../../shared/model/cb/MyEventPointReleaseInfo';
import { DateUtil } from '../../../shared/util/DateUtil';
import { MyUploadList, uploadSoundStore, uploadStore } from '../../../store/MyUploadList';
import type { Store } from '../../../store/store';
import { MyNativeProxy } from '../../core/MyNativeProxy';
import { MySession } from '../../core/MySession';
import { guest } from '../common/TrackRun';
import { EventType } from './EventType';

/* The user's own reports stand on the map for an hour, before the server's road conditions carry them. */

const lifetime = 3_600_000;

/** A recording enters the list only after its upload: until then its file would be deleted as a left-over. */
export const recordingsInUse = new Set<unknown>();

export const reporterId = () => String(MySession.getUserId() ?? guest);

export function keepOwnEvent(values: Partial<MyEventPointReleaseInfo>): void {
  const now = new Date();
  const name = DateUtil.format('yyyy-MM-dd HH:mm', now);
  const event = new MyEventPointReleaseInfo({ ...values, name, lastModified: now, startTime: now, endTime: now });
  const store = event.type === EventType.语音.code ? uploadSoundStore : uploadStore;
  const record = store.load() ?? new MyUploadList();
  record.list.push(event);
  if (store.save(record) || store === uploadSoundStore) return;
  // A few photos fill the phone's storage; the marker can do without.
  event.picture = null;
  store.save(record);
}

/** Those that the user may see. What is too old leaves the phone. */
export function loadOwnEvents(): MyEventPointReleaseInfo[] {
  const reports = prune(uploadStore, isFresh);
  const voices = prune(uploadSoundStore, (event) => isFresh(event) && Boolean(event.picture));
  if (!voices.kept.length && !voices.removed.length && !recordingsInUse.size) MyNativeProxy.deleteAllMediaFiles();
  for (const { picture } of voices.removed) if (picture) MyNativeProxy.deleteFile(picture);
  return [...reports.kept, ...voices.kept].filter(({ userId }) => userId === guest || userId === reporterId());
}

const isFresh = ({ type, lastModified }: MyEventPointReleaseInfo) =>
  type !== null && lastModified !== null && Date.now() - lastModified.getTime() < lifetime;

function prune(store: Store<MyUploadList>, stays: (event: MyEventPointReleaseInfo) => boolean) {
  const record = store.load() ?? new MyUploadList();
  const kept = record.list.filter(stays);
  const removed = record.list.filter((event) => !kept.includes(event));
  if (removed.length) store.save(Object.assign(record, { list: kept }));
  return { kept, removed };
}
