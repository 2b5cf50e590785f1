import { clientFactory } from '../src/client/core/MyFactoryImpl';
import { MySession } from '../src/client/core/MySession';
import { MyShellEventManager } from '../src/client/core/MyShellEventManager';
import { MapApi } from '../src/client/core/map/MapApi';
import { Dialogs } from '../src/client/core/ui/Dialogs';
import { MessageDialog } from '../src/client/core/ui/MessageDialog';
import { PhoneView } from '../src/client/core/ui/PhoneView';
import { Toast } from '../src/client/core/ui/Toast';
import { placeFromToken } from '../src/client/places';
import { configureMap } from '../src/platform/map';

/** The running app from outside the page: for tests, and for trying things in the browser's console. */
const probe = {
  clientFactory,
  Dialogs,
  MapApi,
  configureMap,
  MessageDialog,
  MySession,
  MyShellEventManager,
  PhoneView,
  placeFromToken,
  Toast,
  goTo(token: string): void {
    const place = placeFromToken(token);
    if (place) clientFactory.placeController.goTo(place);
  },
};

declare global {
  var app: typeof probe;
}
globalThis.app = probe;
