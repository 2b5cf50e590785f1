import type { UUser } from '../shared/model/UUser';
import { int, list, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';
import { type MirrorEntry, type MirrorStore, recordingStore, videoStore } from './XcjlStoreDate';

/*
 * The mirror's lists are named after a nickname, which two users may share and anybody may change.
 * So a name is given out once, and stays with its user's id.
 */

class Owner extends JSONSerializableBean({ userId: int, name: string }) {}
class XcjlStoreOwners extends JSONSerializableBean({ list: list(Owner) }) {}

const ownersStore = store(XcjlStoreOwners, 'XcjlStoreOwners');
const stores = [recordingStore, videoStore] as MirrorStore<MirrorEntry>[];

/** The name of the user's lists; none before the user has opened one. */
export function findOwnerName(userId: number | null): string | null {
  return ownersStore.load()?.list.find((owner) => owner.userId === userId)?.name ?? null;
}

/** The same, given out where there is none yet: the nickname, unless it is somebody else's. */
export function claimOwnerName({ userId, nickname, currentVehicle, vehicles }: UUser): string {
  const known = findOwnerName(userId);
  if (known !== null) return known;
  const owners = ownersStore.load() ?? new XcjlStoreOwners();
  const isTaken = (name: string) => owners.list.some((owner) => owner.name === name);
  const plates = [currentVehicle, ...(vehicles ?? [])].map((vehicle) => vehicle?.hphm);
  const isOwn = ({ carNo }: MirrorEntry) => !carNo || plates.includes(carNo);

  // Lists of earlier versions have no owner, and may be two users' at once: only the plates tell.
  const first = String(nickname);
  const found = stores.map((kind) => (isTaken(first) ? [] : (kind.load(first) ?? [])));
  let name = found.flat().every(isOwn) ? first : `${first}#${userId}`;
  while (isTaken(name)) name += `#${userId}`;
  for (const [at, kind] of stores.entries()) {
    const own = found[at]!.filter(isOwn);
    if (name !== first && own.length) kind.save(own, name, []);
  }
  owners.list.push(new Owner({ userId, name }));
  ownersStore.save(owners);
  return name;
}
