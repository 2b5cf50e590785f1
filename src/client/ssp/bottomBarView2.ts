import './bottomBarView2.css';
import { html } from 'lit-html';
import { clientFactory } from '../core/MyFactoryImpl';
import { CameraPlace } from '../places';

/** The ways to a new report and, for a user who is logged in, to the records. */
export function bottomBarView2(checkLogin: () => boolean) {
  const { placeController } = clientFactory;
  const toRecords = () => checkLogin() && placeController.goTo(new CameraPlace('SetupJBListView'));
  return html`<nav class="bottomBarView2">
    <button @click=${() => placeController.goTo(new CameraPlace('SetupPwtView'))}>拍违停</button>
    <button @click=${toRecords}>拍摄记录</button>
  </nav>`;
}
