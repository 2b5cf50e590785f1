import type { AllRoadInfo } from '../../../shared/model/AllRoadInfo';
import { Address } from '../../../shared/model/map/Address';
import { roadInfoStore } from '../../../store/roadInfoStore';
import { ask, ignore } from '../../core/calls';
import { MyRPC } from '../../core/MyRPC';
import { listed } from '../listed';

export const keyOf = ({ province, city, district }: Address | AllRoadInfo) =>
  String(new Address({ province, city, district }));

export const RoadSpeedDB = {
  /**
   * What is known of the areas and still holds. The server gives road conditions only to those who record a line;
   * `isWhole` is false when the server was asked and didn't answer.
   */
  async load(areas: readonly Address[], lineName: string | null) {
    const kept = areas.map((area) => roadInfoStore.find(area));
    const missing = areas.filter((_, at) => !kept[at]);
    if (!missing.length || !lineName) return { infos: listed(kept), isWhole: true };
    const answer = await ask(MyRPC.traff().getAllRoadLineInfo(missing, lineName), {
      fail: ignore,
      keep(infos) {
        for (const info of listed(infos)) roadInfoStore.keep(info);
      },
    });
    return { infos: listed([...kept, ...(answer?.value ?? [])]), isWhole: answer !== undefined };
  },
};
