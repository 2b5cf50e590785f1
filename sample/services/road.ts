import type { UploadAccidentRequest } from '../../src/shared/model/UploadAccidentRequest';
import type { RoadRemoteService } from '../../src/shared/RoadRemoteService';
import type { Desk } from '../calls';
import { areasAt } from '../roads';

const firstLines = 5;

export const roadDesk: Desk<typeof RoadRemoteService> = (session) => {
  const { trips, sharedTrips } = session.world;
  const report = (kind: string) => (request: UploadAccidentRequest | null) =>
    console.log(`${kind}: ${request!.carNumber}, ${request!.location}, ${request!.phoneNo}`);

  return {
    getLocation: (points) => areasAt(points!),
    getMyRoadLineInfo: (userId) => trips.of(userId).slice(0, firstLines),
    getMyAllRoadLineInfo: (userId) => trips.of(userId),
    getRoadLineNum(key) {
      const [kind, userId = '', day = ''] = key!.split('_');
      return (kind === 'MyRoadLine' ? trips : sharedTrips).lastNumber(userId, day);
    },
    uploadMyRoadLine: (line) => trips.add(line!),
    shareMyRoadLine: (line) => sharedTrips.add(line!),
    modifyMyRoadLine(lineName, startAddress, endAddress) {
      const line = trips.find(lineName);
      if (line && startAddress) line.startAddress = startAddress;
      if (line && endAddress) line.endAddress = endAddress;
    },
    DelRoadLineInfo(lineName, userId) {
      session.ownerWith(userId);
      trips.remove(lineName);
    },
    getRoadRescuePhoneNo: () => '08096122',
    uploadAccident: report('Accident'),
    uploadRoadRescue: report('Rescue'),
  };
};
