/*
 * Turns account managers into flat rows for storage and back into the nested model that the rest
 * of the app uses. Saving replaces the whole former list, and loading rebuilds each manager from
 * its row, so only what a row holds survives the round trip.
 */
import { Activityinfo } from '../shared/model/insurance/Activityinfo';
import { Insureuser } from '../shared/model/insurance/Insureuser';
import { Org } from '../shared/model/insurance/Org';
import { date, double, int, list, long, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

/** What a row of the list shows of an account manager. */
class LocalInsureuser extends JSONSerializableBean({
  latitude: double,
  longitude: double,
  id: int,
  /** Metres from the user. */
  distance: long,
  address: string,
  displayName: string,
  headMedia: string,
  serviceCustomerNum: string,
  /** The current promotion. */
  title: string,
  lastModified: date,
  lastOpenAppTime: date,
}) {
  /**
   * Goes to `map` as a bare function, so it must not use `this`. A manager without an organisation
   * or a promotion still gives a row, with those fields undefined.
   */
  static from({ id, displyName, headMediapath, serviceCustomernum, distance, org, activityInfo }: Insureuser) {
    return new LocalInsureuser({
      id,
      distance,
      displayName: displyName,
      headMedia: headMediapath,
      serviceCustomerNum: serviceCustomernum,
      address: org?.address,
      latitude: org?.latitude,
      longitude: org?.longitude,
      title: activityInfo?.title,
    });
  }

  /**
   * The reverse of `from`; a field added to one must be added to the other. The organisation and
   * the promotion are created even when the row has no address or title, so their presence proves
   * nothing: look at their fields.
   */
  toInsureuser(): Insureuser {
    const { id, distance, displayName, headMedia, serviceCustomerNum, address, latitude, longitude, title } = this;
    return new Insureuser({
      id,
      distance,
      displyName: displayName,
      headMediapath: headMedia,
      serviceCustomernum: serviceCustomerNum,
      org: new Org({ address, latitude, longitude }),
      activityInfo: new Activityinfo({ title }),
    });
  }
}

/** The account managers last found near the phone, whoever is logged in. */
class LocalInsureusers extends JSONSerializableBean({
  lastModified: date,
  lastOpenAppTime: date,
  list: list(LocalInsureuser),
}) {}

const insureusersStore = store(LocalInsureusers, 'myLocalInsureusers');

/** Null when there are none. */
export function loadInsureusers(): Insureuser[] | null {
  const found = insureusersStore.load()?.list.map((manager) => manager.toInsureuser());
  // A stored but empty list also gives null, so a caller needs just one check.
  return found?.length ? found : null;
}

export function saveInsureusers(managers: readonly Insureuser[]): void {
  insureusersStore.save(new LocalInsureusers({ list: managers.map(LocalInsureuser.from) }));
}
