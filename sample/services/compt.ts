/*
 * Supplies the pick lists for car brands, models and cities, and finds the city for a plate
 * prefix.
 */
import { HphmCity } from '../../src/shared/_enum/HphmCity';
import type { ComponentRemoteService } from '../../src/shared/ComponentRemoteService';
import { CarBrandInfo } from '../../src/shared/model/hljs/CarBrandInfo';
import type { Desk } from '../calls';
import { brandSections, citySections, modelSections } from '../data/carBrands';

export const comptDesk: Desk<typeof ComponentRemoteService> = () => ({
  // An unknown prefix gives a record with a null name.
  loadCarBrandCity: (prefix) => new CarBrandInfo({ name: HphmCity.cityByPrefix(prefix) ?? null }),
  // Every kind other than 1 gets the models.
  loadCarBrandOrTypeList: (kind) => (kind === 1 ? brandSections : modelSections),
  loadCityList: (cities) => citySections(cities!),
});
