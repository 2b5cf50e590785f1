/*
 * Keeps the mirror's photos in one stored record per user, and their small pictures as files on
 * the phone. Images from the server become event points and are merged into the record; later
 * edits load it, change its events and save it whole. A small picture is looked for on the phone
 * first and downloaded otherwise. The functions at the end open a photo's screen and supply what a
 * map needs to mark it.
 */
import type { Failure } from '../../platform/shell';
import type { SspImageV3 } from '../../shared/model/mvrssp/SspImageV3';
import { MvrEventPoint, MvrEventPointInfo, mvrEventStore } from '../../store/MvrEventPointInfo';
import { clientFactory } from '../core/MyFactoryImpl';
import { MySession } from '../core/MySession';
import { XcjlPlace } from '../places';
import { mirrorFile, tellIfFull } from './basics';
import { tellDownloadFailure } from './common/PhoneFile';
import { parseMirrorTime } from './common/parseMirrorTime';
import { snapshotParam } from './params';

/** The list and the map may be shown by the time that the server has deleted a photo. */
export class SnapshotDeletedEvent {}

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
    // The record is saved before the event fires, so a listener that loads the list no longer
    // finds the photo. A file that can't be removed doesn't bring it back.
    this.change((events) => events.filter(({ id }) => id !== photo.id));
    clientFactory.eventBus.fire(new SnapshotDeletedEvent());
    await smallFile(photo)
      .remove()
      .catch(() => {});
  }

  /** The small picture's file, or the server's address while the file is fetched for the next time. */
  async findSmallPicture(photo: MvrEventPoint): Promise<string | null> {
    // Loads the record afresh when it runs, as a download may end much later. A photo deleted by
    // then matches nothing and is not added again.
    const keep = (smallPicPhonePath: string) =>
      this.change((events) =>
        events.map((one) => (one.id === photo.id ? Object.assign(one, { smallPicPhonePath }) : one)),
      );
    const file = smallFile(photo);
    const found = await file.find();
    if (found && !photo.smallPicPhonePath) keep(found);
    // find() also gives nothing while a download is running; download() then joins that one, and
    // this call's keep and fail go unused.
    if (!found && photo.smallImagePath) file.download(photo.smallImagePath, { keep, fail: tellStorageFailure });
    return found ?? photo.smallImagePath;
  }

  private change(edit: (events: MvrEventPoint[]) => MvrEventPoint[]): void {
    const record = this.store?.load();
    if (record) this.store?.save(Object.assign(record, { events: edit(record.events) }));
  }
}

const smallFile = ({ id }: MvrEventPoint) => mirrorFile(`ssp_${id}.jpg`);

/**
 * Other failures stay silent, because the picture is still shown from the server's address.
 */
function tellStorageFailure(failure: Failure): void {
  if (failure.step && failure.step !== 'file' && failure.step !== 'download') tellDownloadFailure(failure);
}

function toEventPoint(image: SspImageV3): MvrEventPoint {
  const { lat, lng, direction, province, city, district, imagePath, smallImagePath } = image;
  // An image whose time is missing or unreadable gets the moment of the merge.
  const eventtime = parseMirrorTime(image.eventTime) ?? new Date();
  const named = { id: image.photoId, type: image.eventType, userid: image.userId, eventtime };
  return new MvrEventPoint({ lat, lng, direction, province, city, district, imagePath, smallImagePath, ...named });
}

export function openSnapshot(photo: MvrEventPoint): void {
  clientFactory.putParam(snapshotParam, photo);
  clientFactory.placeController.goTo(new XcjlPlace('SetupMvrSspPictureView'));
}

/**
 * Compared with null, since 0 is a valid coordinate.
 */
export const pointOf = ({ lng, lat }: MvrEventPoint) => (lng === null || lat === null ? null : { lng, lat });

export const markerIcon = (image: string) => ({ image, width: 35, height: 35, anchor: { x: 35, y: 35 } });
