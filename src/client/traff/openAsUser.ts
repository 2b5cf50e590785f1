import { clientFactory } from '../core/MyFactoryImpl';
import { MySession } from '../core/MySession';
import { TraffPlace, UserPlace } from '../places';
import { afterLoginParam } from '../user/params';

/** What a tab of a console does. One that needs a login first goes on to the violations, whichever tab it was. */
export function openAsUser(view: 'SetupQueryViolationsView' | 'SetupViolationsHistoryView' | 'SetupQueryJszInfoView') {
  const { placeController } = clientFactory;
  if (MySession.loginUser) {
    placeController.goTo(new TraffPlace(view));
    return;
  }
  clientFactory.putParam(afterLoginParam, () => placeController.goTo(new TraffPlace('SetupQueryViolationsView')));
  placeController.goTo(new UserPlace('SetupLoginView'));
}
