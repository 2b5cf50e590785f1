/*
 * Reads and prunes the entries that the phone keeps for each service: counts of news, and ids of
 * push messages. The stores are opened anew at every call, so they follow the current user and,
 * for the counts alone, the current city. Both removals share one helper.
 */
import { ServiceInfo } from '../../../shared/_enum/ServiceInfo';
import { newServiceStore } from '../../../store/LocalNewServiceInfo';
import { remindServiceStore } from '../../../store/LocalRemindServiceInfo';
import type { Store } from '../../../store/store';
import { MySession } from '../MySession';
import { getAppServicesByCity } from './appServices';

const newServices = () => newServiceStore(MySession.getCurrentCity(), MySession.getUserId(true));
const remindServices = () => remindServiceStore(MySession.getUserId(true));

/** How much is new in the services that the current city offers. */
export function countNewServices(): number {
  if (MySession.getUserId(true) === null) return 0;
  const offered = getAppServicesByCity().get(MySession.getCurrentCity() ?? '') ?? [];
  const codes = new Set(offered.map(({ serviceCode }) => serviceCode).filter(ServiceInfo.fromCode));
  // Entries of services outside `codes` add nothing, and a missing count is 0: 2, null and 3 give
  // 5.
  return (newServices().load()?.newServiceInfolist ?? [])
    .filter(({ service }) => codes.has(service))
    .reduce((sum, { counts }) => sum + (counts ?? 0), 0);
}

/** The user has opened the service: its badge goes. */
export function removeNewServiceEntry(serviceCode: string): void {
  removeEntry(newServices(), (record) => record.newServiceInfolist, serviceCode);
}

/** The ids of the push messages that are new to the service's screen. */
export function findRemindServiceValue(serviceCode: string): readonly number[] | null {
  const entries = remindServices().load()?.remindServiceInfoList;
  return entries?.find(({ service }) => service === serviceCode)?.list ?? null;
}

export function removeRemindServiceEntry(serviceCode: string): void {
  removeEntry(remindServices(), (record) => record.remindServiceInfoList, serviceCode);
}

/**
 * `entriesOf` has to return the record's own array, not a copy: the splice changes it in place,
 * and then the whole record is saved.
 */
function removeEntry<T>(store: Store<T>, entriesOf: (record: T) => { service: string | null }[], code: string): void {
  const record = store.load();
  if (!record) return;
  const entries = entriesOf(record);
  const at = entries.findIndex(({ service }) => service === code);
  // With -1 the splice would take out the last entry, which is another service's.
  if (at < 0) return;
  entries.splice(at, 1);
  store.save(record);
}
