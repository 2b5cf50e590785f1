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

/**
 * One kind of entry, for each user by nickname. The entries stay in the order in which they came or
 * changed, never sorted: the server is asked for what is newer than the first and older than the last.
 */
class MirrorStore<T extends Pick<VideoInfo, 'id' | 'sourcePath' | 'uploadTime'>> {
  private readonly name: string;
  private readonly listName: ListName;
  private readonly entry: Codec<T>;

  constructor(name: string, listName: ListName, entry: Codec<T>) {
    this.name = name;
    this.listName = listName;
    this.entry = entry;
  }

  /** Null where nothing was ever stored for the user. */
  load(nickname: string | null): T[] | null {
    let entries: T[] | null = null;
    this.list(nickname).load((record) => {
      const stored = record[this.listName] as unknown as T[];
      entries = stored.map((entry) => standingAlone(entry, this.item(entry), 'id', 'sourcePath') ?? entry);
    });
    return entries;
  }

  save(entries: T[], nickname: string | null): void {
    this.list(nickname).save(new XcjlStoreDate({ [this.listName]: entries }));
    for (const entry of entries) {
      const item = this.item(entry);
      // On a full phone the outdated item would hide the list's newer copy.
      if (!item.save(entry)) item.remove();
    }
  }

  /** Adds what a page from the server has new. */
  add(page: T[], nickname: string | null): void {
    const known = this.load(nickname) ?? [];
    const ids = new Set(known.map(({ id }) => id));
    const fresh = page.filter(({ id }) => !ids.has(id));
    for (const entry of fresh) entry.uploadTime = uploadTimeOf(entry.sourcePath);
    this.save([...known, ...fresh], nickname);
  }

  /** A changed entry moves to the end. */
  update(entry: T, nickname: string | null): void {
    this.save([...this.without(entry, nickname), entry], nickname);
  }

  delete(entry: T, nickname: string | null): void {
    this.save(this.without(entry, nickname), nickname);
  }

  private without({ id }: T, nickname: string | null): T[] {
    return (this.load(nickname) ?? []).filter((entry) => entry.id !== id);
  }

  private list(nickname: string | null) {
    return store(XcjlStoreDate, this.name + nickname);
  }

  private item({ id }: T) {
    return store(this.entry, String(id));
  }
}

export const recordingStore = new MirrorStore('XcjlStoreDate', 'videoListNew', recording);
export const videoStore = new MirrorStore('XcjlVideoStoreDate', 'videoInfos', video);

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
  return time;
}
