/*
 * Extends the captcha query for a user with an account by a tick box for adding the vehicle to it.
 * While the box is ticked, the form has a further row for the end of the vehicle's identification
 * number, and the checks cover that number and vehicles that are in the account already. The
 * choice travels in the request as a flag, and the inherited query acts on it after an answer.
 */
import { html } from 'lit-html';
import type { QuerySurveilRequest } from '../../shared/model/QuerySurveilRequest';
import { MySession } from '../core/MySession';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { MTextBox } from '../core/ui/form/MTextBox';
import { plainNumber } from '../core/ui/form/plainNumber';
import { tickBox } from '../core/ui/form/tickBox';
import { StringUtil } from '../core/util/StringUtil';
import { HomePlace } from '../places';
import { CaptchaQueryView } from './CaptchaQueryView';
import { hasRoomForVehicle } from './collectVehicle';
import { addVehParam } from './params';

/** The query for a user, who may add the vehicle to the account with it. */
export class SetupAddVehView extends CaptchaQueryView {
  protected readonly visitor = '已登录';
  private readonly identification = new MTextBox({
    title: '车辆识别代码后六位',
    placeholder: '请输入后六位',
    maxLength: 6,
    keepsEnd: 6,
    format: plainNumber,
  });
  /**
   * Read once for the life of the view. The tick starts on exactly when there is room.
   */
  private readonly hasRoom = hasRoomForVehicle();
  private collects = this.hasRoom;

  override getTitle() {
    return '车辆违法查询';
  }

  override init(): void {
    super.init();
    // Going back makes sense when the account has vehicles and there is a screen to return to.
    // Otherwise the user lands on the home screen.
    this.takeBack(() => {
      if (!MySession.loginUser?.vehicles?.length || !this.clientFactory.goBack()) this.goTo(new HomePlace());
    });
  }

  override stop(): void {
    super.stop();
    // The parameter serves one visit. If it stayed, the next one would start empty again instead
    // of with the last request.
    this.putParam(addVehParam, null);
  }

  protected override content() {
    const { collects } = this;
    return html`<p class="captchaQuery_line top end" title="车辆资料收藏">
        ${tickBox('收藏车辆', collects, () => this.setCollects(!collects))}
      </p>
      ${this.form(collects && this.identification)}`;
  }

  private setCollects(collects: boolean): void {
    // Without room the tick can't be set: a tap brings the message and the value stays false.
    if (!this.hasRoom) Dialogs.alert('系统提示', '超过车辆收藏上限');
    this.collects = collects && this.hasRoom;
    this.draw();
  }

  protected override lastRequest() {
    // With the parameter set, the user wants another vehicle, so nothing of the last request is
    // filled in or merged into the new one.
    return this.param(addVehParam) ? null : super.lastRequest();
  }

  protected override fill(request: QuerySurveilRequest): void {
    super.fill(request);
    this.identification.setValue(request.clsbdh);
  }

  protected ownFields() {
    const { collects: collect } = this;
    const clsbdh = collect ? this.identification.getText() : '';
    const validatecode = this.captcha.getText().trim();
    // The number is left out in one case: collecting with an empty box. The number of the earlier
    // request then survives the merge in fileRequest. In the other cases this field overwrites it.
    return { enter: true, collect, validatecode, ...((clsbdh || !collect) && { clsbdh }) };
  }

  protected override isFilledIn(): boolean {
    // The common fields come first, so the plate is known to be well formed when it is compared
    // below.
    if (!super.isFilledIn()) return false;
    if (!this.collects) return true;
    const box = this.identification;
    if (StringUtil.isEmpty(box.getText())) {
      this.count('jtwfCollect');
      this.askAgain(box, `请输入${box.title}`);
    } else if (box.getText().length < 5) {
      this.askAgain(box, `请输入正确的${box.title}`);
    } else if (MySession.loginUser?.vehicles?.some(({ hphm }) => hphm === this.typedPlate())) {
      // Closing the message takes the tick away, so the next tap can run the query without adding
      // the vehicle twice.
      Dialogs.alert('系统提示', '该车辆已收藏', () => this.setCollects(false));
    } else {
      return true;
    }
    return false;
  }
}
