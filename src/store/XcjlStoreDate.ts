import { DrivingRecordInfoNew } from '../shared/model/DrivingRecordInfoNew';
import { VideoInfo } from '../shared/model/VideoInfo';
import { type Codec, codec, int, list, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { standingAlone } from './standingAlone';
import { store } from './store';

const recording = codec(DrivingRecordInfoNew, {
  id: int,
  sourceType: int,
  status: int,
  carNo: string,
  carType: string,
  encryptId: string,
  imei: string,
  localSourcePath: string,
  ptc: string,
  sourcePath: string,
  uploadTime: string,
});

const video = codec(VideoInfo, {
  id: int,
  sourceType: int,
  status: int,
  carNo: string,
  carType: string,
  downloadStatus: string,
  encryptId: string,
  imei: string,
  localSourcePath: string,
  picDownloadStatus: string,
  picturePath: string,
  picturePhonePath: string,
  ptc: string,
  sourcePath: string,
  uploadTime: string,
});

/** What the user's mirror recorded. Each store fills one list, but all are part of its item's name. */
class XcjlStoreDate extends JSONSerializableBean({
  videoList: list(recording),
  videoListNew2: list(recording),
  videoListNew: list(recording),
  videoInfos: list(video),
}) {}

type ListName = 'videoListNew' | 'videoInfos';

export type MirrorEntry = DrivingRecordInfoNew | VideoInfo;

/**
 * One kind of entry, for each user under the name that `mirrorOwners.ts` gives. The entries stay in the order in
 * which they came or changed. What writes gives false when the storage is full.
 */
export class MirrorStore<T extends MirrorEntry> {
  private readonly name: string;
  private readonly listName: ListName;
  private readonly entry: Codec<T>;
  private readonly ids: (keyof T)[];

  constructor(name: string, listName: ListName, entry: Codec<T>, ...ids: (keyof T)[]) {
    this.name = name;
    this.listName = listName;
    this.entry = entry;
    this.ids = ['id', 'sourcePath', ...ids];
  }

  /** Null where nothing was ever stored for the user. */
  load(owner: string): T[] | null {
    let entries: T[] | null = null;
    this.list(owner).load((record) => {
      const stored = record[this.listName] as unknown as T[];
      entries = stored.map((entry) => standingAlone(entry, this.item(entry), ...this.ids) ?? entry);
    });
    return entries;
  }

  save(entries: T[], owner: string, changed = entries): boolean {
    const isSaved = this.list(owner).save(new XcjlStoreDate({ [this.listName]: entries }));
    for (const entry of changed) {
      const item = this.item(entry);
      // On a full phone the outdated item would hide the list's newer copy.
      if (!item.save(entry)) item.remove();
    }
    return isSaved;
  }

  /** Adds what a page from the server has new. */
  add(page: T[], owner: string): boolean {
    const known = this.load(owner) ?? [];
    const ids = new Set(known.map(({ id }) => id));
    const fresh = page.filter(({ id }) => !ids.has(id));
    for (const entry of fresh) entry.uploadTime = uploadTimeOf(entry.sourcePath);
    return this.save([...known, ...fresh], owner, fresh);
  }

  /** A changed entry moves to the end. One that was deleted meanwhile doesn't come back. */
  update({ id }: T, values: Partial<T>, owner: string): boolean {
    const entries = this.load(owner) ?? [];
    const entry = entries.find((other) => other.id === id);
    if (!entry) return true;
    return this.save([...entries.filter((other) => other !== entry), Object.assign(entry, values)], owner, [entry]);
  }

  delete(entry: T, owner: string): void {
    const others = (this.load(owner) ?? []).filter(({ id }) => id !== entry.id);
    this.save(others, owner, []);
  }

  private list(owner: string) {
    return store(XcjlStoreDate, this.name + owner);
  }

  private item({ id }: T) {
    return store(this.entry, String(id));
  }
}

export const recordingStore = new MirrorStore('XcjlStoreDate', 'videoListNew', recording);
/** The recording of the same film takes the same item, and knows nothing of the download: it has no picture. */
export const videoStore = new MirrorStore('XcjlVideoStoreDate', 'videoInfos', video, 'picturePath');

const marks = [
  [4, '-'],
  [7, '-'],
  [10, ' '],
  [13, ':'],
  [16, ':'],
] as const;

/** The server tells the time only in the name of the file: "/v/20150812143005_1.mp4". */
function uploadTimeOf(sourcePath: string | null): string {
  const file = sourcePath?.split('/').at(-1) ?? '';
  let time = file.split(file.includes('_') ? '_' : '.')[0];
  for (const [at, mark] of marks) {
    if (time.length >= at) time = time.slice(0, at) + mark + time.slice(at);
  }
  return time.trim();
}
