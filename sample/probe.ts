// This script runs before the app's: the base styles have to come first here, as they do on a phone.
import '../src/client/core/ui/tokens.css';
import '../src/client/core/ui/base.css';
import { HandlerUtil } from '../src/client/core/HandlerUtil';
import { clientFactory } from '../src/client/core/MyFactoryImpl';
import { MyRPC } from '../src/client/core/MyRPC';
import { MySession } from '../src/client/core/MySession';
import { MyShellEventManager } from '../src/client/core/MyShellEventManager';
import { MapApi } from '../src/client/core/map/MapApi';
import { OverlayLayer } from '../src/client/core/map/OverlayLayer';
import { Dialogs } from '../src/client/core/ui/dialog/Dialogs';
import { MessageDialog } from '../src/client/core/ui/dialog/MessageDialog';
import { SharePopPanel } from '../src/client/core/ui/dialog/SharePopPanel';
import { Toast } from '../src/client/core/ui/dialog/Toast';
import { PhoneView } from '../src/client/core/ui/view/PhoneView';
import { placeFromToken } from '../src/client/places';
import { configureMap } from '../src/platform/map';
import { shell } from '../src/platform/shell';
import { rememberLogin } from '../src/store/LocalUserInfo';

/** The running app from outside the page: for tests, and for trying things in the browser's console. */
const probe = {
  clientFactory,
  Dialogs,
  MapApi,
  configureMap,
  MessageDialog,
  OverlayLayer,
  shell,
  MySession,
  MyShellEventManager,
  PhoneView,
  placeFromToken,
  SharePopPanel,
  Toast,
  /** Logs one of the sample users in and remembers it, without the login screen. */
  async login(phone = '13800000000'): Promise<void> {
    const { Md5Util } = await import('../src/shared/rpc/Md5Util');
    const user = await MyRPC.user().login(phone, Md5Util.md5Hex('abc123').toUpperCase(), null);
    if (!user) throw new Error(`Nobody has the number ${phone}`);
    HandlerUtil.startSession(user);
    rememberLogin(user);
  },

  goTo(token: string): void {
    const place = placeFromToken(token);
    if (place) clientFactory.placeController.goTo(place);
  },
};

declare global {
  var app: typeof probe;
}
globalThis.app = probe;
