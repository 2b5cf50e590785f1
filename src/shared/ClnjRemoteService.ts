/*
 * Declares the one remote call of this service, which takes no arguments and answers a list of
 * inspection sites.
 */
import { VehicleInspectionSiteInfo } from './model/VehicleInspectionSiteInfo';
import { list } from './rpc/record';
import { method, service } from './rpc/service';

export const ClnjRemoteService = service('ClnjRemoteService', 'clnj', 'A7764BBCE2D7EA5803666EF26E2FC170', {
  getInspectionSites: method(
    [],
    list(() => VehicleInspectionSiteInfo),
  ),
});
