import { MobileConstants_ } from '../settings';
import type { HsjLastPointInfo } from '../shared/model/wzcx/HsjLastPointInfo';
import { date, list } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { mirrorPoint } from './mirrorPoint';
import { store } from './store';

/** The last positions of the user's vehicle, oldest first. */
export class LocalUserWzcxInfo extends JSONSerializableBean({
  lastModified: date,
  hsjLastPointInfos: list(mirrorPoint),
}) {
  /** Keeps the last ten. */
  add(point: HsjLastPointInfo): void {
    this.hsjLastPointInfos = [...this.hsjLastPointInfos, point].slice(-10);
  }
}

export const wzcxStore = (userId: number | null) =>
  store(LocalUserWzcxInfo, 'LocalUserWzcxInfo').of({ appSource: MobileConstants_.appName, userId: String(userId) });
