import { Ssprecord } from '../shared/model/ssp/Ssprecord';
import { codec, date, int, list, long, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

const report = codec(Ssprecord, {
  id: long,
  photoLoc1: long,
  photoid1: long,
  photoid2: long,
  photoid3: long,
  carNum: string,
  gatherTime: string,
  offer: string,
  rname: string,
  rparentid: string,
  type: string,
  typename: string,
  lastModified: date,
});

/** The user's reports of illegal parking, as the server last sent them. */
class LocalSsprecordInfo extends JSONSerializableBean({
  time: date,
  localSsprecord: list(report),
}) {}

class Owner extends JSONSerializableBean({ userid: int }) {}

const reportStore = store(LocalSsprecordInfo, 'LocalSsprecordInfo');
/** The reports name plates and places: the next user of the phone must not see them. */
const ownerStore = store(Owner, 'LocalSsprecordOwner');

/** Null where none are stored for this user. Earlier versions did not note whose they were: those are nobody's. */
export function loadSsprecords(userId: number): Ssprecord[] | null {
  return ownerStore.load()?.userid === userId ? (reportStore.load()?.localSsprecord ?? null) : null;
}

export function saveSsprecords(reports: Ssprecord[], userId: number): void {
  const isSaved =
    ownerStore.save(new Owner({ userid: userId })) &&
    reportStore.save(new LocalSsprecordInfo({ time: new Date(), localSsprecord: reports }));
  // On a full phone the former owner's reports would stay.
  if (!isSaved) reportStore.remove();
}
