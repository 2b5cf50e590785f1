/*
 * Provides places to visit in two forms: self-service terminals as one delimited string, built
 * once at load, and sites as labels for a map. `siteLabels` picks the list by kind, with anything
 * but 违法处理中心, null included, giving the inspection sites, and keeps those whose city begins the
 * configured city name.
 */
import { MobileConstants_ } from '../../src/settings';
import { InspectionSiteEnum } from '../../src/shared/_enum/InspectionSiteEnum';
import { JszhzSiteEnum } from '../../src/shared/_enum/JszhzSiteEnum';
import { AddressLables } from '../../src/shared/model/AddressLables';
import { findPlace, pointOf } from '../city';

/**
 * Neither text may contain "~" or "@", and `findPlace` must know the address.
 */
const terminals: [address: string, name: string][] = [
  ['江左区中山路118号政务服务中心一楼', '江左政务服务中心'],
  ['江左区青年路36号', '青年路社区服务站'],
  ['江左区人民路203号', '人民路邮政营业厅'],
  ['江右区和平大道88号', '和平大道车管服务站'],
  ['江右区建设大道410号', '建设大道便民服务点'],
  ['南湖区南湖大道77号', '车辆管理所南湖分所'],
  ['河口区长滩大道159号', '长滩大道便民服务点'],
  ['新城区新华大道288号', '新城客运中心'],
  ['东山区东山大道41号', '东山政务服务中心'],
  ['西山区西山大道101号', '西山政务服务中心'],
];

/** Records joined by "@", fields by "~": what they are, where, and when they are open in the week and at its end. */
export const terminalText = terminals
  .map(([address, name], at) => {
    const { lng, lat } = pointOf(findPlace(address)!);
    const isOpenOnSunday = at % 2 === 0;
    // Three groups of a flag with opening and closing time. A terminal closed on Sunday still
    // carries the hours after its false, so a record keeps its 13 fields.
    const hours = [true, '08:30', '17:30', true, '09:00', '16:00', isOpenOnSunday, '09:00', '12:00'];
    return [201 + at, address, name, `${lng.toFixed(6)},${lat.toFixed(6)}`, ...hours].join('~');
  })
  .join('@');

const labelOf = (site: { name: string; address: string; position: string }) => {
  // The position is text with the longitude first, as "longitude,latitude".
  const [maplongitude, maplatitude] = site.position.split(',').map(Number);
  return new AddressLables({ title: site.name, address: site.address, maplongitude, maplatitude });
};

/** Where vehicles are inspected, and where offences are handled. */
export const siteLabels = (kind: string | null) =>
  (kind === '违法处理中心' ? JszhzSiteEnum : InspectionSiteEnum).values
    .filter(({ city }) => MobileConstants_.cityName.startsWith(city))
    .map(labelOf);
