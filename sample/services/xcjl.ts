/*
 * Answers calls about road videos, their comments and a user's snapshots from the session's world,
 * which deletions and saved comments change in place. Listing and deleting videos depend on the
 * session having the car's mirror, while snapshots are matched by user id.
 */
import { toGps } from '../../src/platform/map/datum';
import { MyTransCode } from '../../src/shared/_enum/MyTransCode';
import { MapPoint } from '../../src/shared/model/cb/MapPoint';
import { DrivingRecordInfoNew } from '../../src/shared/model/DrivingRecordInfoNew';
import { UserVideoComment } from '../../src/shared/model/UserVideoComment';
import type { XcjlRemoteService } from '../../src/shared/XcjlRemoteService';
import type { Desk } from '../calls';
import { filmingCar } from '../data/mirrors';
import { refuse } from '../refuse';
import { drive } from '../Trips';
import { daysAgo } from '../time';

const pageSize = 10;

export const xcjlDesk: Desk<typeof XcjlRemoteService> = (session) => {
  const { world } = session;
  const videosOf = (hphm: string | null) =>
    session.hasMirrorOf(hphm) ? world.videos.filter(({ carNo }) => carNo === hphm) : [];

  return {
    getVideoInfos(_userId, _phoneNo, hphm, time, isNewer) {
      // Slices keep the list's own order, so older pages join without gaps only while the videos
      // stand newest first. Both comparisons are strict, which leaves out the video at `time`
      // itself; newer ones come without a limit.
      const videos = videosOf(hphm);
      if (!time) return videos.slice(0, pageSize);
      return isNewer
        ? videos.filter(({ uploadTime }) => uploadTime! > time)
        : videos.filter(({ uploadTime }) => uploadTime! < time).slice(0, pageSize);
    },
    fetchRecordInfo1: (_userId, _phoneNo, hphm) =>
      videosOf(hphm).map(
        ({ carNo, carType, encryptId, id, imei, sourcePath, sourceType }) =>
          new DrivingRecordInfoNew({ carNo, carType, encryptId, id, imei, sourcePath, sourceType }),
      ),
    getVideoDownUrl: (_sourceType, id) => `/road/film?src=${id}`,
    getVideoPicUrl: () => '/road/getrecordimage?src=',
    delVideo(id) {
      const at = world.videos.findIndex((video) => video.id === id && session.hasMirrorOf(video.carNo));
      // An unknown id and a video of a car without a mirror in this session both give -1.
      if (at < 0) return -1;
      world.videos.splice(at, 1);
      return 0;
    },
    // A video never commented on gives null, one saved with a null text gives an empty string.
    getVideoComment: (_userId, encryptId) =>
      new UserVideoComment({ content: world.videoComments.get(encryptId ?? '') ?? null }),
    saveVideoComment(_id, encryptId, _userId, text) {
      world.videoComments.set(encryptId!, text ?? '');
    },

    getUserMvrSspImageV3(request) {
      const { startTime, newer, userId } = request!;
      session.ownerWith(userId);
      const own = world.snapshots.filter((photo) => photo.userId === userId);
      if (!startTime) return own;
      return own.filter(({ eventTime }) => (newer ? eventTime! > startTime : eventTime! < startTime));
    },
    delUserMvrSspImage(request) {
      const { userId } = session.owner.user;
      const at = world.snapshots.findIndex((photo) => photo.photoId === request!.photoId && photo.userId === userId);
      // Without this check, -1 would make splice remove the last snapshot.
      if (at >= 0) world.snapshots.splice(at, 1);
    },
    getUserMvrStartUpLocation(imei) {
      if (imei !== filmingCar.imei || !session.hasMirrorOf(filmingCar.carNo)) refuse(MyTransCode.调用后视镜接口异常);
      // The mirror's place is the first point of today's drive.
      const [first] = drive(daysAgo(0));
      return new MapPoint(toGps({ lng: first!.longitude!, lat: first!.latitude! }));
    },
  };
};
