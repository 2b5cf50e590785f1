/*
 * Describes the rows of the home screen and opens the service behind a tapped one. `homeServices`
 * maps each code to its texts, its icon and the rules for opening it; `openHomeService` applies
 * these rules to the user at hand. A service with its own `open` names its place there, the others
 * leave that to `HandlerUtil.placeForServiceCode`. Depending on login, remembered user and
 * `needsServer`, a tap opens the service, reports the missing network or leads to the login.
 */
import type { SimplePlace } from '../../sdk/SimplePlace';
import { MobileConstants_ } from '../../settings';
import { ServiceInfo } from '../../shared/_enum/ServiceInfo';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { HandlerUtil } from '../core/HandlerUtil';
import { clientFactory } from '../core/MyFactoryImpl';
import { MySession } from '../core/MySession';
import { MyShellEventManager } from '../core/MyShellEventManager';
import { removeNewServiceEntry } from '../core/session/badges';
import { offlineUserId } from '../core/session/offlineUserId';
import { tapWhenUserKnown } from '../core/session/restoreLogin';
import { Toast } from '../core/ui/dialog/Toast';
import {
  CjgPlace,
  ClaimPlace,
  ClnjPlace,
  GjhfPlace,
  HomePlace,
  InsurancePlace,
  JszhzPlace,
  UserPlace,
  WzcxPlace,
} from '../places';
import { wzcxDetailParam } from '../wzcx/params';
import { scanMirrorCode } from './activateMirror';
import { newsListParam } from './params';

/**
 * All but the text, icon and label is optional, and a flag left out counts as false: such a
 * service opens for a remembered user, and the tap leaves its badge alone.
 */
export interface HomeService {
  /** Stands under the name for as long as there is no news. */
  readonly text: string;
  readonly iconClass: string;
  /** Analytics. */
  readonly label: string;
  /** Gives the service's place; without it the service opens as it does from outside. */
  readonly open?: (code: string) => SimplePlace | undefined;
  /**
   * The phone keeps nothing of this service. What it keeps of the others can be read without a network, too: the
   * remembered user can't log in then.
   */
  readonly needsServer?: boolean;
  /** Its screens show no messages, so none of them ends its badge: the tap does. */
  readonly hasNoMessages?: boolean;
  /** Among services without news the higher ones come last. */
  readonly rank?: number;
}

/**
 * Returns a function, so that `enterService` runs and the place is made at each tap, not once when
 * the map is built.
 */
const entering = (place: () => SimplePlace) => () => {
  HandlerUtil.enterService();
  return place();
};

/** The services that have a row on the home screen, by their codes. */
export const homeServices: ReadonlyMap<string, HomeService> = new Map(
  Object.entries<HomeService>({
    clwz: { text: '车辆交通违法查询、扣分、缴款', iconClass: 'btn-jtwfcx', label: '首页-车辆违法-(149)' },
    jszxx: { text: '驾驶证扣分查询、驾驶证违法处理', iconClass: 'btn-jszywbl', label: '首页-驾驶证-(150)' },
    [ServiceInfo.ETC查询缴纳.code]: { text: 'ETC查询缴纳', iconClass: 'btn-etc', label: '首页-ETC-(151)' },
    jgxw: { text: '交通新闻，道路动态', iconClass: 'btn-jjggxx', label: '首页-交管新闻-(153)', open: openNews },
    xcjl: { text: '查看Movra后视镜上传的照片和视频', iconClass: 'btn-xcjl', label: '首页-行车记录-(155)' },
    [ServiceInfo.车辆保险.code]: {
      text: '联系保险客户经理、获得保险报价',
      iconClass: 'btn-rbcx',
      label: '首页-车辆保险-(152)',
      open: () => new InsurancePlace('SetupAutoInsuranceServeView'),
    },
    kclb: {
      text: '获得附近快撤理赔点的地址和联系方式',
      iconClass: 'btn-kckp',
      label: '首页-快撤理赔点告知-(154)',
      open: () => new ClaimPlace('SetupFastClaimView'),
      needsServer: true,
    },
    [ServiceInfo.互联驾驶.code]: { text: '互联驾驶', iconClass: 'btn-hljs', label: '首页-互联驾驶-(157)' },
    ycdz: { text: '查看快撤快赔结果、快撤理赔点', iconClass: 'btn-ycdz', label: '首页-快撤快赔-(156)' },
    xxgz: { text: '限行管制', iconClass: 'btn-xxgz', label: '首页-限行管制-(158)' },
    pwt: { text: '拍违停', iconClass: 'btn-ssp', label: '首页-拍违停-(159)' },
    xxmf: { text: '学习减分', iconClass: 'btn-xxmf', label: '首页-学习减分-(160)' },
    [ServiceInfo.激活后视镜.code]: {
      text: '将后视镜上的二维码放入框内扫描',
      iconClass: 'btn-jhhsj',
      label: '首页-激活后视镜',
      // `void` turns the promise into `undefined`, so `openForUser` goes nowhere: the scan finds
      // its own way when it ends.
      open: () => void scanMirrorCode(),
      needsServer: true,
      hasNoMessages: true,
    },
    [ServiceInfo.位置查询.code]: {
      text: '查询车辆的实时位置',
      iconClass: 'btn-wzcx',
      label: '首页-位置查询',
      open: entering(() => {
        // Puts null in place of anything put earlier, so that the view doesn't open with an old
        // choice.
        clientFactory.putParam(wzcxDetailParam, null);
        return new WzcxPlace('SetupWzcxServiceView');
      }),
      rank: 2,
    },
    [ServiceInfo.轨迹回放.code]: {
      text: '查看车辆行驶轨迹',
      iconClass: 'btn-gjhf',
      label: '首页-轨迹回放',
      open: () => new GjhfPlace('SetupGjhfServiceView'),
      needsServer: true,
      hasNoMessages: true,
      rank: 1,
    },
    [ServiceInfo.车辆年检.code]: {
      text: '车辆年检即将到期',
      iconClass: 'btn-clnj',
      label: '首页-车辆年检',
      open: entering(() => new ClnjPlace('SetupClnjServiceView')),
    },
    [ServiceInfo.驾驶证换证.code]: {
      text: '驾驶证即将到期',
      iconClass: 'btn-jszhz',
      label: '首页-驾驶证换证',
      open: entering(() => new JszhzPlace('SetupJszhzServiceView')),
    },
    jtzx: { text: '交通资讯', iconClass: 'btn-jtzx', label: '首页-交通资讯' },
    cjg: {
      text: '车驾管',
      iconClass: 'btn-cjg',
      label: '首页-车驾管',
      open: entering(() => new CjgPlace('SetupCjpServiceView')),
      needsServer: true,
      hasNoMessages: true,
    },
  }),
);

function openNews(): SimplePlace {
  // Clears what an earlier visit may have put, as for the vehicle's position above.
  clientFactory.putParam(newsListParam, null);
  // Being offline brings a hint but doesn't stop the news from opening.
  if (!MyShellEventManager.isOnline) Toast.make(MobileConstants_.networkFailText, 3000).show();
  return new HomePlace('SetupNewsCardView');
}

/**
 * `openForUser` reads the login when it runs, not when the row is tapped, so a login restored in
 * between counts.
 */
export function openHomeService(code: string, service: HomeService): void {
  tapWhenUserKnown(() => openForUser(code, service));
}

/** A guest is led to the login. */
function openForUser(code: string, { label, open, needsServer, hasNoMessages }: HomeService): void {
  const { loginUser } = MySession;
  // For `kclb` the tap is tracked only with a logged-in user, for the others in any case.
  if (loginUser || code !== 'kclb') AnalyticsUtil.trackEventChecked('首页', '点击', label);
  // A logged-in user may open everything, a remembered one what needs no server. Offline, for
  // instance, a remembered user gets to `xxgz` but not to `cjg`, and somebody unknown to neither.
  const mayOpen = loginUser || (!needsServer && offlineUserId() !== null);
  // Tied to `mayOpen`, so a tap that is turned away leaves the badge standing.
  if (mayOpen && hasNoMessages) removeNewServiceEntry(code);
  if (mayOpen) {
    const place = (open ?? HandlerUtil.placeForServiceCode)(code);
    // No place means that the service has taken care of the tap itself, as the mirror's scan does.
    if (place) clientFactory.placeController.goTo(place);
  } else if (offlineUserId() !== null) {
    // The phone remembers this user, so the login screen would be the wrong answer: what is
    // missing is the server.
    Toast.make('网络不给力', 3000).show();
  } else {
    // Nobody is logged in or remembered here, whatever the service needs.
    clientFactory.placeController.goTo(new UserPlace('SetupLoginView'));
  }
}
