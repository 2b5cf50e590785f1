/*
 * Keeps the trips that users record and those they share in two separate stores of the world.
 * Listing, changing and deleting work on the trips of the session's owner. Accident and rescue
 * reports are just written to the console.
 */
import type { UploadAccidentRequest } from '../../src/shared/model/UploadAccidentRequest';
import type { RoadRemoteService } from '../../src/shared/RoadRemoteService';
import type { Desk } from '../calls';
import { areasAt } from '../roads';

const firstLines = 5;

export const roadDesk: Desk<typeof RoadRemoteService> = (session) => {
  const { trips, sharedTrips } = session.world;
  // The owner is read on each call, as the session may get another one after the desk is made.
  const ownTrips = () => trips.of(String(session.owner.user.userId));
  const report = (kind: string) => (request: UploadAccidentRequest | null) =>
    console.log(`${kind}: ${request!.carNumber}, ${request!.location}, ${request!.phoneNo}`);

  return {
    getLocation: (points) => areasAt(points!),
    getMyRoadLineInfo: () => ownTrips().slice(0, firstLines),
    getMyAllRoadLineInfo: ownTrips,
    getRoadLineNum(key) {
      // A key such as MyRoadLine_42_day asks for user 42's last number on that day. Another first
      // part selects the shared trips.
      const [kind, userId = '', day = ''] = key!.split('_');
      return (kind === 'MyRoadLine' ? trips : sharedTrips).lastNumber(userId, day);
    },
    uploadMyRoadLine: (line) => trips.add(line!),
    shareMyRoadLine: (line) => sharedTrips.add(line!),
    modifyMyRoadLine(lineName, startAddress, endAddress) {
      const line = ownTrips().find((own) => own.lineName === lineName);
      // A missing address keeps the old one, and an unknown line name changes nothing.
      if (line && startAddress) line.startAddress = startAddress;
      if (line && endAddress) line.endAddress = endAddress;
    },
    DelRoadLineInfo(lineName, userId) {
      session.ownerWith(userId);
      // Removal goes by name alone, so the name must first be found among the owner's trips.
      if (ownTrips().some((own) => own.lineName === lineName)) trips.remove(lineName);
    },
    getRoadRescuePhoneNo: () => '08096122',
    uploadAccident: report('Accident'),
    uploadRoadRescue: report('Rescue'),
  };
};
