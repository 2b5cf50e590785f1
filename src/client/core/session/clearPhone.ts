import { handedOrdersStore } from '../../../store/LocalHandedOrders';
import { clearStorage } from '../../../store/MyJSONSerializable';
import { webVersionStore } from '../../../store/WebVersion';
import { LocationPlace } from '../../places';
import { ignore } from '../calls';
import { clientFactory } from '../MyFactoryImpl';
import { MyNativeProxy } from '../MyNativeProxy';

/**
 * Forgets what the phone keeps of all its users, and also for which version they have seen the guide unless `keepsGuide`
 * says otherwise. Gives false when the phone can't clear its own cache.
 */
export function clearPhone({ keepsGuide = false } = {}): boolean {
  // A paid fine that is still listed is a likely reason to begin anew: it must not be paid again unasked.
  const handedOrders = handedOrdersStore.load();
  const version = keepsGuide && webVersionStore.load();
  clearStorage();
  // The map goes on playing what it has on the phone.
  const isRoadMap = String(clientFactory.placeController.where) === String(new LocationPlace('SetupRoadSpeedView'));
  if (!isRoadMap) {
    MyNativeProxy.deleteAllMediaFiles();
    import('../../../platform/shell/files').then(({ removeAllFiles }) => removeAllFiles()).catch(ignore);
  }
  const isCleared = MyNativeProxy.clearCache();
  const putBack = () => {
    if (handedOrders?.orders.length && !handedOrdersStore.load()) handedOrdersStore.save(handedOrders);
    if (version && !webVersionStore.load()) webVersionStore.save(version);
  };
  // Last, since some shells empty the page's storage as well, and some do so a moment later.
  putBack();
  setTimeout(putBack, 1000);
  return isCleared;
}
