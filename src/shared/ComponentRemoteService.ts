import { CarBrandInfo } from './model/hljs/CarBrandInfo';
import { list, nullableInt, text } from './rpc/record';
import { method, service } from './rpc/service';

export const ComponentRemoteService = service('ComponentRemoteService', 'compt', '72539FE4BE6285A9F6E6CD53956B30B2', {
  /** (first two characters of the plate) The answer's name is the city's. */
  loadCarBrandCity: method([text], () => CarBrandInfo),
  /** (1 for brands, 2 for models) */
  loadCarBrandOrTypeList: method(
    [nullableInt],
    list(() => CarBrandInfo),
  ),
  /** Answers the given cities in groups. */
  loadCityList: method(
    [list(text)],
    list(() => CarBrandInfo),
  ),
});
