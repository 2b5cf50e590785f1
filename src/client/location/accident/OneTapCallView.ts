/*
 * Base for screens with one call button. `init` fills in the plate of the user's current vehicle
 * and looks for the position, which is then turned into an address and kept in `located`. A tap on
 * the button builds a request from plate, user and `located`, hands it to the subclass through
 * `report`, and dials the subclass's `number`. Locating and calling don't wait for each other, so
 * a call may go out before any place is known.
 */
import './OneTapCallView.css';
import { html } from 'lit-html';
import type { Point } from '../../../platform/map';
import { UploadAccidentRequest } from '../../../shared/model/UploadAccidentRequest';
import { MyNativeProxy } from '../../core/MyNativeProxy';
import { MySession } from '../../core/MySession';
import { MapApi } from '../../core/map/MapApi';
import { dial } from '../../core/ui/dial';
import { Toast } from '../../core/ui/dialog/Toast';
import { MTextBox } from '../../core/ui/form/MTextBox';
import { formRow } from '../../core/ui/form/widgetListItem';
import { icon as coreIcon } from '../../core/ui/icons';
import { FormView } from '../../core/ui/view/FormView';
import { HomePlace } from '../../places';
import { wholePlate } from '../../traff/common/PlateBox';
import { pointOf } from '../common/fixRules';
import { MyLocationInfo } from '../common/MyLocationInfo';
import { icon } from '../icons';

/** Any province's character, the city's letter, and four or five more. */
const platePattern = /^.[a-zA-Z][0-9a-zA-Z]{4,5}$/;

/** One tap calls for help, and tells the road service where the driver stands, with plate and phone number. */
export abstract class OneTapCallView extends FormView {
  protected abstract readonly locatingText: string;
  /** What a tap dials, whether the plate is right or not. */
  protected abstract number: string | null;
  private readonly user = MySession.loginUser;
  private readonly plate = new MTextBox(wholePlate);
  private located: { readonly point: Point; readonly address: string } | undefined;
  private addressLine: string | undefined;
  private hasFailed = false;

  override init(): void {
    this.plate.setText(this.user?.currentVehicle?.hphm ?? '');
    super.init();
    this.locate();
  }

  override onLoad(): void {
    super.onLoad();
    // The screen needs a user. Without one it leaves after a moment, and goes home if there is no
    // screen to go back to.
    if (!this.user) this.after(250, () => this.clientFactory.goBack() || this.goTo(new HomePlace()));
  }

  protected override content() {
    return html`<div class="card oneTapCall_card">
        <div class="address" ?data-failed=${this.hasFailed}>
          <span>${this.addressLine ?? this.locatingText}</span>
          <button aria-label="重新定位" @click=${() => this.locateAgain()}>
            ${this.hasFailed ? coreIcon.refresh : icon.locate}
          </button>
        </div>
        ${formRow('车牌号码:', this.plate)}
        ${formRow('联系电话:', { title: '', element: html`<span class="phone">${this.user?.phoneNo}</span>` })}
      </div>
      <button class="oneTapCall_key" aria-label="拨打电话" @click=${() => this.onCall()}>${icon.phone}</button>`;
  }

  /** Nobody waits for the answer: the call goes ahead whatever becomes of it. */
  protected abstract report(request: UploadAccidentRequest): void;

  /**
   * A wrong plate only keeps the report from being sent; the user is asked for it again, and the
   * dialling goes on.
   */
  protected onCall(): void {
    if (platePattern.test(this.plate.getText())) this.report(this.request());
    else this.askAgain(this.plate, '请输入正确的车牌号码');
    // While `number` is null nothing is dialled, though the report has gone out.
    if (this.number) dial(this.number);
  }

  private locateAgain(): void {
    if (MyNativeProxy.isGpsEnabled()) this.locate();
    else Toast.make('定位失败，请确认打开GPS定位功能，重新进行定位', 2000).show();
  }

  /**
   * There are three outcomes: an address, a position without an address, or no position. Only the
   * first replaces `located`, so after a failed retry a report still carries the earlier place. If
   * just the address is missing, an earlier address also stays on the screen, marked as failed.
   */
  private async locate(): Promise<void> {
    // The callers don't await this method, so a rejected fix is turned into null here and ends in
    // the message for no position.
    const where = await MyLocationInfo.locate().catch(() => null);
    const point = where && pointOf(where);
    const found = point && (await MapApi.geocoderGetLocation(point));
    this.hasFailed = !found;
    if (found) {
      this.located = { point, address: found.address };
      this.addressLine = found.address;
    } else if (!point) this.addressLine = '定位失败，请重新定位';
    else if (!this.located) this.addressLine = '网络不给力，请重新定位';
    this.draw();
  }

  /**
   * Without a place the spread adds nothing, and `lat`, `lng` and `location` are left out
   * altogether. The phone number goes into two fields, and is an empty text if the user has none.
   */
  private request(): UploadAccidentRequest {
    const { located, user } = this;
    const phone = user?.phoneNo ?? '';
    return new UploadAccidentRequest({
      carNumber: this.plate.getText(),
      carType: user?.currentVehicle?.hpzl ?? null,
      carVin: user?.currentVehicle?.clsbdh ?? null,
      ...(located && { lat: located.point.lat, lng: located.point.lng, location: located.address }),
      phone,
      phoneNo: phone,
    });
  }
}
