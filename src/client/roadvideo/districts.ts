import type { AddressAndDeviceInfoV2 } from '../../shared/model/AddressAndDeviceInfoV2';
import { StringUtil } from '../core/util/StringUtil';
import { MyPinYinMap } from './MyPinYinMap';

/** A road or a crossing. */
export interface Tag {
  /** Its name and the number of its cameras, as in "中山路(3)". */
  readonly text: string;
  readonly cameras: readonly AddressAndDeviceInfoV2[];
}

export interface District {
  readonly name: string;
  readonly tags: readonly Tag[];
}

/** Districts and tags stand in the order of their pinyin; a camera without a district is left out. */
export function groupCameras(cameras: readonly AddressAndDeviceInfoV2[]): District[] {
  const pinyin = new Map<string | null, string | null>();
  for (const camera of cameras) pinyin.set(camera.district, camera.districtPinYin).set(camera.tag, camera.tagPinYin);
  const spelled = (name: string) => MyPinYinMap.getPolyphoneOverrides().get(name) ?? (pinyin.get(name) || name);

  const groupBy = (field: 'district' | 'tag', all: readonly AddressAndDeviceInfoV2[]) => {
    const groups = new Map<string, AddressAndDeviceInfoV2[]>();
    for (const camera of all) {
      const name = camera[field] ?? '';
      groups.set(name, [...(groups.get(name) ?? []), camera]);
    }
    return [...groups].sort(([a], [b]) => Number(spelled(a) > spelled(b)) - Number(spelled(a) < spelled(b)));
  };

  const placed = cameras.filter(({ district }) => StringUtil.isNotEmpty(district));
  return groupBy('district', placed).map(([name, inDistrict]) => ({
    name,
    tags: groupBy('tag', inDistrict).map(([tag, cameras]) => ({ text: `${tag}(${cameras.length})`, cameras })),
  }));
}
