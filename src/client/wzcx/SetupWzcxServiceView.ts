import { ServiceInfo } from '../../shared/_enum/ServiceInfo';
import type { UUserVehicleInfo } from '../../shared/model/UUserVehicleInfo';
import type { HsjLastPointInfo } from '../../shared/model/wzcx/HsjLastPointInfo';
import { LocalUserWzcxInfo, wzcxStore } from '../../store/LocalUserWzcxInfo';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { ask } from '../core/calls';
import type { ChatList } from '../core/chat/ChatList';
import type { ChatItem } from '../core/chat/chatItems';
import { bubbleTime } from '../core/chat/chatTime';
import { type ServiceButton, ServiceConsultingView } from '../core/chat/ServiceConsultingView';
import { MessagesEvent } from '../core/events';
import { clientFactory } from '../core/MyFactoryImpl';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { MapApi } from '../core/map/MapApi';
import { Toast } from '../core/ui/dialog/Toast';
import { isWithoutMirror, mirrorOffer } from '../xcjl/common/mirrorOffer';
import { parseMirrorTime } from '../xcjl/common/parseMirrorTime';
import { withMirror } from '../xcjl/common/withMirror';
import { positionCardWidget } from './positionCardWidget';
import { toMapPosition } from './toMapPosition';

/** News and positions that follow each other closely share one time. */
const cards = 'cards';
/** When the positions were fetched, by the chat that has shown each with its time. A chat outlives its screen. */
const fetched = new WeakMap<ChatList, (string | null)[]>();
const notFound = { text: '车辆位置获取失败，请稍后再试', picture: null };

/** The chat in which the user asks where the car is: each answer is a card. */
export class SetupWzcxServiceView extends ServiceConsultingView {
  protected override readonly service = ServiceInfo.位置查询;

  protected override readonly newsGroup = cards;

  protected override storedItems(): ChatItem[] {
    const positions = wzcxStore(MySession.getUserId(true)).loadLong()?.hsjLastPointInfos ?? [];
    const own = fetched.get(this.chat);
    const groupOf = ({ collecttime }: HsjLastPointInfo) => (own?.includes(collecttime) ? undefined : cards);
    return [...positions.map((position) => positionItem(position, groupOf(position))), ...super.storedItems()];
  }

  protected override async openService({ category, label }: ServiceButton): Promise<void> {
    AnalyticsUtil.trackEventChecked(category, '点击', label);
    if (!this.checkOnline('网络不给力', 2000) || !this.checkLogin()) return;
    const vehicle = MySession.loginUser?.currentVehicle;
    if (!vehicle) return Toast.make('请先绑定车辆', 2000).show();
    const { chat } = this;
    const found = await ask(fetchPosition(vehicle), {
      wait: '正在获取车辆位置',
      keep(position) {
        if (!position) return;
        fetched.set(chat, [...(fetched.get(chat) ?? []), position.collecttime]);
        keepPosition(position);
      },
      fail: (failure) => this.explain(isWithoutMirror(failure) ? mirrorOffer : notFound),
    });
    if (found && !found.value) this.explain(notFound);
  }

  protected override sendAdvice(text: string): Promise<void> {
    AnalyticsUtil.trackEventChecked(this.getTitle(), '点击', `${this.getTitle()}-意见反馈`);
    return super.sendAdvice(text);
  }

  private explain({ text, picture }: { text: string; picture: string | null }): void {
    const time = bubbleTime(new Date());
    this.chat.say(() => positionCardWidget(null, text, picture, time));
  }
}

/** None where the mirror knows no place. The map shows a place whose address isn't to be had. */
async function fetchPosition(vehicle: UUserVehicleInfo): Promise<HsjLastPointInfo | null> {
  const { mirrorKey, hphm, hpzl } = await withMirror(vehicle);
  const position = toMapPosition(await MyRPC.hljs().hsjLastPoint(String(mirrorKey), hphm, hpzl), hphm);
  if (!position) return null;
  const found = await MapApi.geocoderGetLocation({ lng: position.maplng, lat: position.maplat });
  const address = found?.address || null;
  return Object.assign(position, { address, summary: `您的车辆${hphm}当前所在当前位置：${address ?? '见地图'}` });
}

function keepPosition(position: HsjLastPointInfo): void {
  const store = wzcxStore(MySession.getUserId(true));
  const record = store.loadLong() ?? new LocalUserWzcxInfo();
  record.add(position);
  store.saveLong(record);
  clientFactory.eventBus.fire(new MessagesEvent(ServiceInfo.位置查询.code));
}

const positionItem = (position: HsjLastPointInfo, group: string | undefined): ChatItem => ({
  id: `position ${position.collecttime}`,
  group,
  time: parseMirrorTime(position.collecttime),
  row: (time) => positionCardWidget(position, position.summary, position.mapPicUrl, time),
});
