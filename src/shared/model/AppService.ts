import { MobileConstants_ } from '../../settings';
import { nullableInt, record, text } from '../rpc/record';

/** A service that the app offers in a city. */
export class AppService extends record('com.kavru.mobile.shared.model.AppService/2208747136', {
  /** The city's region code. */
  cityValue: text,
  cityName: text,
  /** A code of `ServiceInfo`. */
  serviceCode: text,
  unread4: nullableInt,
  serviceName: text,
  unread6: text,
  unread7: nullableInt,
}) {}

const ownCity = { cityName: MobileConstants_.cityName, cityValue: MobileConstants_.regionCode };

/** The services by the names of their cities. A service without a region code belongs to the app's own city. */
export function groupByCity(services: readonly AppService[]): Map<string, AppService[]> {
  const groups = new Map<string, AppService[]>();
  for (const service of services) {
    const { cityName, cityValue } = service.cityValue === null ? ownCity : service;
    if (!cityName) continue;
    const { serviceCode, serviceName } = service;
    const group = groups.get(cityName) ?? [];
    groups.set(cityName, [...group, new AppService({ cityName, cityValue, serviceCode, serviceName })]);
  }
  return groups;
}
