import { date, list, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

/** A service of a city. */
export class AppServiceInfo extends JSONSerializableBean({
  cityName: string,
  /** The region code. */
  cityValue: string,
  serviceName: string,
  /** A code of `ServiceInfo`. */
  serviceValue: string,
  lastModified: date,
}) {}

/** The services of all cities that the user looked at. */
export class LocalAppService extends JSONSerializableBean({
  lastModified: date,
  appServiceList: list(AppServiceInfo),
}) {}

export const appServiceStore = store(LocalAppService, 'LocalAppService');
