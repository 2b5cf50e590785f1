import { html } from 'lit-html';
import { WebTransException } from '../../shared/rpc/WebTransException';
import { ask } from '../core/calls';
import { clientFactory } from '../core/MyFactoryImpl';
import { MySession } from '../core/MySession';
import { loadVehicles } from '../core/session/ownLists';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { Toast } from '../core/ui/dialog/Toast';
import { HomePlace, TraffPlace, UserPlace } from '../places';
import { afterLoginParam } from '../user/params';
import { CaptchaQueryView } from './CaptchaQueryView';

const forwardDelay = 1000;
/** The history has made its step by then. */
const backTime = 250;

/** The query for a driver who isn't logged in. A user is sent on to the own vehicles. */
export class SetupQuerySurveilView extends CaptchaQueryView {
  protected readonly visitor = '未登录';

  override getTitle() {
    return '车牌号码查询';
  }

  override onLoad(): void {
    super.onLoad();
    if (!MySession.loginUser) return;
    Toast.make('会员信息查询中...', 2000).show();
    this.after(forwardDelay, () => {
      // Home takes the form's entry, unseen: back leads there.
      this.clientFactory.skipNextPlaceChange();
      this.clientFactory.passOver(() => this.goTo(new HomePlace()));
      openVehicles();
    });
  }

  protected override content() {
    return html`<p class="captchaQuery_line top">
        <img src="images/traff/veh/SetupQuerySurveilView/note.png" width="15" height="15" alt="" />如您是注册用户,请
        <button class="link" @click=${() => this.openLogin()}>登录</button>
      </p>
      ${this.form()}`;
  }

  protected ownFields() {
    return { validatecode: this.captcha.getText(), clsbdh: '', collect: false, enter: false };
  }

  private openLogin(): void {
    this.count('jtwfLogin');
    this.putParam(afterLoginParam, leaveFormAfterLogin);
    this.goTo(new UserPlace('SetupLoginView'));
  }
}

/** The history stands at the form again, which isn't shown. The call comes first: a skipped place doesn't wait for it. */
async function leaveFormAfterLogin(): Promise<void> {
  const fail = (failure: unknown) => {
    if (!(failure instanceof WebTransException)) Dialogs.alert('系统提示', '你的网络好像有点问题,请重试!');
  };
  if (!(await ask(loadVehicles(), { fail }))) return;
  clientFactory.skipNextPlaceChange();
  if (clientFactory.goBack()) setTimeout(openVehicles, backTime);
  else clientFactory.passOver(openVehicles);
}

function openVehicles(): void {
  const view = MySession.loginUser?.vehicles?.length ? 'SetupVehListView' : 'SetupAddVehView';
  clientFactory.placeController.goTo(new TraffPlace(view));
}
