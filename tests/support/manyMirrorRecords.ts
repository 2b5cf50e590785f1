import { MobileConstants_ } from '../../src/settings';
import { VideoInfo } from '../../src/shared/model/VideoInfo';
import { HsjLastPointInfo } from '../../src/shared/model/wzcx/HsjLastPointInfo';
import { DateUtil } from '../../src/shared/util/DateUtil';

/** One an hour, the newest first. */
export const manyVideos = (count: number) =>
  Array.from({ length: count }, (_, at) => {
    const stamp = DateUtil.format('yyyyMMddHHmmss', new Date(Date.UTC(2015, 7, 12) - at * 3_600_000));
    const id = 9000 - at;
    return new VideoInfo({ id, encryptId: `v/${id}`, sourcePath: `/v/${stamp}_1.mp4`, picturePath: String(id) });
  });

/** Northwards from the city's centre: each point lies so many metres from it. */
export const trackAt = (metres: readonly number[]) =>
  metres.map(
    (way) =>
      new HsjLastPointInfo({
        maplng: Number(MobileConstants_.centerLng),
        maplat: Number(MobileConstants_.centerLat) + way / 111_195,
      }),
  );
