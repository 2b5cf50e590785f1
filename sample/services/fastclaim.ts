/*
 * Lists the claim sites of the sample city, each put on the map by looking up its street address.
 */
import type { FastClaimRemoteService } from '../../src/shared/FastClaimRemoteService';
import { ClaimDetail } from '../../src/shared/model/ClaimDetail';
import type { Desk } from '../calls';
import { findPlace, pointOf } from '../city';

const sites = [
  ['江左快撤理赔点', '江左区中山路56号', '08085601122'],
  ['江右快撤理赔点', '江右区和平大道302号', '08085603344'],
  ['南湖快撤理赔点', '南湖区南湖大道118号', '08085605566'],
  ['新城快撤理赔点', '新城区新华大道209号', '08085607788'],
  ['东山快撤理赔点', '东山区东山大道77号', '08085609900'],
] as const;

export const fastclaimDesk: Desk<typeof FastClaimRemoteService> = () => ({
  getClaimDetailList: () =>
    sites.map(([name, placeName, telNo], at) => {
      // Each address in `sites` has to be one that `findPlace` knows. Codes follow the order of
      // the list, from 401 to 405, so a new site belongs at the end.
      const { lng, lat } = pointOf(findPlace(placeName)!);
      return new ClaimDetail({ code: 401 + at, name, placeName, telNo, longitude: lng, latitude: lat });
    }),
});
