/*
 * Searches the roads by name and lists a user's reports up to a given length.
 */
import { RoadDetail } from '../../src/shared/model/RoadDetail';
import type { SspRemoteService } from '../../src/shared/SspRemoteService';
import type { Desk } from '../calls';
import { roadNames } from '../roads';

export const sspDesk: Desk<typeof SspRemoteService> = ({ world }) => ({
  // Numbering comes before filtering, so a road keeps its id for any keyword: the third is 3002
  // with code LD1002.
  getRoadDetails: (request) =>
    roadNames
      .map((name, at) => new RoadDetail({ id: 3000 + at, code: `LD${1000 + at}`, name }))
      .filter(({ name }) => name!.includes(request!.keyword!)),
  getSspRequestUrl: () => '/road',
  getSsprecord: (userId, length) =>
    world.reports
      .filter((report) => String(report.userId) === userId)
      .slice(0, length)
      .map(({ record }) => record),
});
