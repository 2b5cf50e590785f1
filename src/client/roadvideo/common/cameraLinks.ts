import { MyRPC } from '../../core/MyRPC';
import { MessageDialog } from '../../core/ui/dialog/MessageDialog';

export interface Camera {
  readonly ipaddress: string | null;
  readonly sourcepath: string | null;
}

/** Cameras count their channels from 1, requests from 0. */
const channelOf = ({ sourcepath }: Camera) => Number(sourcepath) - 1;

function linksOf(cameras: readonly Camera[], kind: 'pic' | 'video') {
  const addresses = cameras.map(({ ipaddress }) => ipaddress);
  return MyRPC.route().getRoadPicAndVideoV2(addresses.join(), cameras.map(channelOf).join(), kind);
}

/** What the cameras see now, in their order: an empty address for one that has no picture. */
export async function picturesOf(cameras: readonly Camera[]): Promise<string[] | null> {
  const links = await linksOf(cameras, 'pic');
  return links && cameras.map((camera) => links.get(`${camera.ipaddress}&${channelOf(camera)}`) ?? '');
}

export async function videoOf(camera: Camera): Promise<string | null> {
  const links = await linksOf([camera], 'video');
  return [...(links?.values() ?? [])].at(-1) ?? null;
}

export function tellNoVideo(): void {
  MessageDialog.show('视频', '暂无相关视频！').setButtons(true, false).setOkText('Ok');
}
