import { html } from 'lit-html';
import { clientFactory } from '../core/MyFactoryImpl';
import { footKeys } from '../core/ui/view/footBar';
import { CameraPlace } from '../places';

/** The ways to a new report and, for a user who is logged in, to the records. */
export function bottomBarView2(checkLogin: () => boolean) {
  const { placeController } = clientFactory;
  const toRecords = () => checkLogin() && placeController.goTo(new CameraPlace('SetupJBListView'));
  return footKeys(html`
    <button @click=${() => placeController.goTo(new CameraPlace('SetupPwtView'))}>拍违停</button>
    <button @click=${toRecords}>拍摄记录</button>
  `);
}
