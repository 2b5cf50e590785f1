import { date, list, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

export class CityInfo extends JSONSerializableBean({
  name: string,
  type: string,
  /** The region code. */
  value: string,
  lastModified: date,
}) {}

/** The city that the user chose, and the cities to choose from. */
export class LocalCitys extends JSONSerializableBean({
  city: string,
  lastModified: date,
  cityList: list(CityInfo),
}) {}

export const citysStore = store(LocalCitys, 'LocalCitys');
