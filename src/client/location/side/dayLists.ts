/*
 * Each loader looks in its store first and asks the server only if the record there isn't from
 * today; the answer is handed to keep, which stores it for the next call. Cameras and parking
 * places are stored as lists, terminals as the raw text, which readTerminals parses on every load.
 */
import { MobileConstants_ } from '../../../settings';
import type { AddressAndDeviceInfoV2 } from '../../../shared/model/AddressAndDeviceInfoV2';
import { MapPoint } from '../../../shared/model/cb/MapPoint';
import { GfwtAddress, GfwtAddressInfo, gfwtStore, LkspInfo, lkspStore } from '../../../store/mapServiceStores';
import { TerminalInfo, terminalStore } from '../../../store/TerminalInfo';
import { ask } from '../../core/calls';
import { MyRPC } from '../../core/MyRPC';
import { DateTimeUtil } from '../../core/util/DateTimeUtil';
import { listed } from '../listed';

/* The city's cameras, parking spots and terminals: each list is fetched once a day, and is empty after a failure. */

const { cityName, regionCode } = MobileConstants_;

/**
 * Goes by the calendar day, not by 24 hours: a list stored at 23:50 is out of date after midnight.
 * A record without a date counts as old.
 */
const ofToday = <T extends { lastModified: Date | null }>(record: T | null) =>
  record?.lastModified && DateTimeUtil.isSameDay(record.lastModified, new Date()) ? record : null;

export async function loadCameras(): Promise<readonly AddressAndDeviceInfoV2[]> {
  const store = lkspStore(cityName);
  const kept = ofToday(store.load());
  if (kept) return kept.list;
  // An empty list isn't stored, so the next call asks again.
  const keep = (list: AddressAndDeviceInfoV2[]) => list.length && store.save(new LkspInfo({ list }));
  return (await ask(MyRPC.route().getAddressLablesV3OfCity(cityName).then(listed), { keep }))?.value ?? [];
}

export async function loadParkingPlaces(): Promise<readonly GfwtAddress[]> {
  const store = gfwtStore(cityName);
  const kept = ofToday(store.load());
  if (kept) return kept.list;
  // Missing columns become null; such rows stay in the list, and whoever marks them has to skip
  // them.
  const places = MyRPC.analyse()
    .queryGfwtAddress(cityName)
    .then((rows) =>
      listed(rows).map(
        (row) =>
          new GfwtAddress({
            city: row.get('gpsCity') ?? null,
            counts: row.get('counts') ?? null,
            wfdz: row.get('wfdz') ?? null,
          }),
      ),
    );
  const keep = (list: GfwtAddress[]) => list.length && store.save(new GfwtAddressInfo({ list }));
  return (await ask(places, { keep }))?.value ?? [];
}

export async function loadTerminals() {
  const store = terminalStore(cityName);
  const keep = (infos: string | null) => store.save(new TerminalInfo({ infos }));
  // Because of || a record of today without text also leads to a new request.
  const text =
    ofToday(store.load())?.infos || (await ask(MyRPC.traff().getAddrssInfoOfCity(regionCode), { keep }))?.value;
  return readTerminals(text ?? '');
}

/** One that has no place on the map is left out. */
export function readTerminals(text: string) {
  return text.split('@').flatMap((entry) => {
    // The first field is dropped; after the position come three fields for each kind of day. With
    // true~9:00~17:00~false at the end, working days show "9:00 , 17:00", Saturday is closed, and
    // Sunday, whose fields are missing, is closed too.
    const [, address = '', name = '', position = '', ...week] = entry.split('~');
    const point = MapPoint.parse(position, ',');
    const hours = ['工作日', '周六', '周日'].map((days, at) => {
      const [isOpen, from, to] = week.slice(at * 3);
      return `${days}：${isOpen === 'true' ? `${from} , ${to}` : '不开放'}`;
    });
    return point ? [{ point, name, details: [`地址：${address}`, '开放时间：', ...hours].join('\n') }] : [];
  });
}
