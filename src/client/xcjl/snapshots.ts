import type { Failure } from '../../platform/shell';
import type { SspImageV3 } from '../../shared/model/mvrssp/SspImageV3';
import { DateUtil } from '../../shared/util/DateUtil';
import { MvrEventPoint, MvrEventPointInfo, mvrEventStore } from '../../store/MvrEventPointInfo';
import { clientFactory } from '../core/MyFactoryImpl';
import { MySession } from '../core/MySession';
import { XcjlPlace } from '../places';
import { mirrorFile, tellIfFull } from './basics';
import { tellDownloadFailure } from './common/PhoneFile';
import { parseMirrorTime } from './common/parseMirrorTime';
import { snapshotParam } from './params';

/** The stored photos of whoever is the user when it is made; a guest has none. */
export class Snapshots {
  readonly userId = MySession.getUserId();
  private readonly store = this.userId === null ? null : mvrEventStore(this.userId);

  /** The newest first. */
  load(): MvrEventPoint[] {
    return this.store?.load()?.events ?? [];
  }

  merge(images: readonly SspImageV3[] | null): void {
    if (!images?.length || !this.store) return;
    tellIfFull(this.store.save((this.store.load() ?? new MvrEventPointInfo()).merge(images.map(toEventPoint))));
  }

  async delete(photo: MvrEventPoint): Promise<void> {
    this.change((events) => events.filter(({ id }) => id !== photo.id));
    await smallFile(photo)
      .remove()
      .catch(() => {});
  }

  /** The small picture's file, or the server's address while the file is fetched for the next time. */
  async findSmallPicture(photo: MvrEventPoint): Promise<string | null> {
    const keep = (smallPicPhonePath: string) =>
      this.change((events) =>
        events.map((one) => (one.id === photo.id ? Object.assign(one, { smallPicPhonePath }) : one)),
      );
    const file = smallFile(photo);
    const found = await file.find();
    if (found && !photo.smallPicPhonePath) keep(found);
    if (!found && photo.smallImagePath) file.download(photo.smallImagePath, { keep, fail: tellStorageFailure });
    return found ?? photo.smallImagePath;
  }

  private change(edit: (events: MvrEventPoint[]) => MvrEventPoint[]): void {
    const record = this.store?.load();
    if (record) this.store?.save(Object.assign(record, { events: edit(record.events) }));
  }
}

const smallFile = ({ id }: MvrEventPoint) => mirrorFile(`ssp_${id}.jpg`);

function tellStorageFailure(failure: Failure): void {
  if (failure.step && failure.step !== 'file' && failure.step !== 'download') tellDownloadFailure(failure);
}

function toEventPoint(image: SspImageV3): MvrEventPoint {
  const { lat, lng, direction, province, city, district, imagePath, smallImagePath } = image;
  const eventtime = parseMirrorTime(image.eventTime) ?? new Date();
  const named = { id: image.photoId, type: image.eventType, userid: image.userId, eventtime };
  return new MvrEventPoint({ lat, lng, direction, province, city, district, imagePath, smallImagePath, ...named });
}

export function openSnapshot(photo: MvrEventPoint): void {
  clientFactory.putParam(snapshotParam, photo);
  clientFactory.placeController.goTo(new XcjlPlace('SetupMvrSspPictureView'));
}

export const pointOf = ({ lng, lat }: MvrEventPoint) => (lng === null || lat === null ? null : { lng, lat });

export const markerIcon = (image: string) => ({ image, width: 35, height: 35, anchor: { x: 35, y: 35 } });

/** Up to four photos side by side. The first line of a day and of a place names it. */
export interface PhotoLine {
  readonly day?: string;
  readonly place?: string;
  readonly photos: readonly MvrEventPoint[];
}

const perLine = 4;

/** By day, then by place, each in the order in which it first occurs. */
export function photoLines(photos: readonly MvrEventPoint[]): PhotoLine[] {
  const dayOf = ({ eventtime }: MvrEventPoint) => (eventtime ? DateUtil.format('yyyy年MM月dd日', eventtime) : '');
  const placeOf = ({ province, city, district }: MvrEventPoint) => [province, city, district].join('');
  const linesOf = ([place, all]: [string, MvrEventPoint[]]): PhotoLine[] =>
    Array.from({ length: Math.ceil(all.length / perLine) }, (_, at) => ({
      place: at ? undefined : place,
      photos: all.slice(at * perLine, (at + 1) * perLine),
    }));
  const withKind = photos.filter(({ type }) => type !== null);
  return groupBy(withKind, dayOf).flatMap(([day, ofDay]) =>
    groupBy(ofDay, placeOf)
      .flatMap(linesOf)
      .map((line, at) => (at ? line : { ...line, day })),
  );
}

function groupBy<T>(items: readonly T[], keyOf: (item: T) => string): [string, T[]][] {
  const groups = new Map<string, T[]>();
  for (const item of items) {
    const key = keyOf(item);
    if (!groups.get(key)?.push(item)) groups.set(key, [item]);
  }
  return [...groups];
}

/** The address without its province, and the way that the car was going. */
export function addressLine(address: string, heading: number | null): string {
  return address.slice(address.indexOf('省') + 1) + directionText(heading);
}

function directionText(heading: number | null): string {
  if (heading === null) return '';
  if (heading <= 45 || heading > 315) return '由南向北';
  return heading <= 135 ? '由西向东' : heading <= 225 ? '由北向南' : '由东向西';
}
