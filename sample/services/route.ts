/*
 * Serves the road cameras and the routes that users put together from them. A saved route holds
 * its info and the titles of its cameras, not the cameras themselves. Its details are asked for by
 * the key in that info, and the titles are matched with the camera list at that time.
 */
import { URoadDeviceDetail } from '../../src/shared/model/URoadDeviceDetail';
import { URoadLineInfo } from '../../src/shared/model/URoadLineInfo';
import type { RouteRemoteService } from '../../src/shared/RouteRemoteService';
import type { Desk } from '../calls';
import { cameras } from '../roads';

/** The crossing at the city's centre, named as the app's list shows it. */
const [{ tag: freeTag }] = cameras;
const freeRoad = `${freeTag}(${cameras.filter(({ tag }) => tag === freeTag).length})`;

export const routeDesk: Desk<typeof RouteRemoteService> = (session) => ({
  getAddressLablesV3: () => [...cameras],
  getAddressLablesV3OfCity: (city) => cameras.filter((camera) => camera.city === city),
  getFreeVideoRoad: () => [freeRoad],
  /** Links to each camera: its address and channel are joined by "&". */
  getRoadPicAndVideoV2(addresses, channels, kind) {
    // Both lists run in parallel: the channel at a position belongs to the address at the same
    // position.
    const places = channels!.split(',');
    const link = kind === 'video' ? '/road/film' : '/road/camera';
    return new Map(
      addresses!.split(',').map((address, at) => {
        // The third and fourth parts of the address pick the picture: a.b.c.d with channel 7 gives
        // the key a.b.c.d&7 and a link ending in src=cd.
        const [, , crossing, side] = address.split('.');
        return [`${address}&${places[at]}`, `${link}?src=${crossing}${side}`];
      }),
    );
  },

  getMyRoadLineInfo: () => session.owner.roads.map(({ info }) => info),
  saveMyRoadLineInfo(name, chosen) {
    const { roads } = session.owner;
    // The next id is one above the highest: after 1 and 4 comes 5 with the key R5, and an empty
    // list starts at 1.
    const id = 1 + Math.max(0, ...roads.map(({ info }) => info.id!));
    const info = new URoadLineInfo({ id, name, roads: `R${id}` });
    // The cameras are put in the order of their numeric keys, on a copy because sort works in
    // place.
    const titles = [...chosen!].sort(([a], [b]) => a! - b!).map(([, camera]) => camera!.title);
    roads.push({ info, titles });
  },
  delMyRoadLineInfo(id) {
    const { roads } = session.owner;
    // The id arrives as text while the stored one is a number.
    const at = roads.findIndex(({ info }) => String(info.id) === id);
    if (at >= 0) roads.splice(at, 1);
  },
  getRoadDeviceDetail(key) {
    const road = session.owner.roads.find(({ info }) => info.roads === key);
    return (road?.titles ?? [])
      .flatMap((chosen) => cameras.filter(({ title }) => title === chosen))
      .map(
        ({ address, district, ipaddress, sourcepath, title }) =>
          new URoadDeviceDetail({ address, district, ipaddress, sourcepath, title, pointKey: title }),
      );
  },
});
