/*
 * Guides the user from the first photo to the upload. Photos, position, plate and road gather in
 * one shared report, which other screens also change and which stays when this one closes. Tapping
 * an empty tile takes a photo, stored at once with the phone's time; the server's time follows,
 * and photos that are too old or can't be dated are dropped. Meanwhile timers ask for the position
 * again and again, and `placeAt` decides which fix counts. Submitting files the input, waits for
 * missing times, checks everything and hands the report to `uploadReport`.
 */
import './SetupPwtView.css';
import { html, nothing } from 'lit-html';
import { type Failure, shell } from '../../platform/shell';
import { MobileConstants_ } from '../../settings';
import { PlainHpzl } from '../../shared/_enum/Hpzl';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { ask, ignore } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { MListBox } from '../core/ui/form/MListBox';
import { MTextBox } from '../core/ui/form/MTextBox';
import { mButton } from '../core/ui/form/mButton';
import { mSelectBox } from '../core/ui/form/mSelectBox';
import { widgetListItem } from '../core/ui/form/widgetListItem';
import { photoTiles } from '../core/ui/photo/photoTile';
import { takePhoto } from '../core/ui/photo/takePhoto';
import { FormView } from '../core/ui/view/FormView';
import { followUpload, uploadForm } from '../core/uploads';
import { DateTimeUtil } from '../core/util/DateTimeUtil';
import { StringUtil } from '../core/util/StringUtil';
import { refused } from '../location/common/fixRules';
import { MyLocationInfo } from '../location/common/MyLocationInfo';
import { CameraPlace, UserPlace } from '../places';
import { wholePlate } from '../traff/common/PlateBox';
import { icon } from './icons';
import { reviewedSlotParam } from './params';
import {
  beginPlace,
  current,
  dropTimeless,
  hasPhotos,
  isComplete,
  isPlaceLost,
  isPlate,
  lacksTime,
  photoLabels,
  placeAt,
  stampPhotos,
} from './report';
import { uploadReport } from './uploadReport';

/** For so many seconds a phone may look for its position. */
const patience = 20;
const noPosition = '举报证据不完整：GPS定位失败。请确认您的GPS已开启、并重试。';
const placeLost = '举报证据不完整：拍照时GPS定位失败，请重新拍摄。';

/** Collects a report of illegal parking: three photos, the position, the plate and the road. */
export class SetupPwtView extends FormView {
  protected override swipeBack = false;
  private readonly user = MySession.loginUser;
  /**
   * The shared object itself, not a copy: what is entered here is still there when the user comes
   * back from the road or photo screen.
   */
  private readonly report = current.report;
  private readonly plateType = new MListBox({
    title: '车辆类型',
    items: PlainHpzl.values.map(({ text, code }) => [text, code]),
  });
  private readonly plate = new MTextBox({
    ...wholePlate,
    placeholder: '输入违法车牌',
    // The button's state depends on the text of the plate, so each input has to redraw it.
    onInput: () => this.draw(),
  });
  private isRefused = false;
  /** Since the search for the position has begun. */
  private seconds = 0;

  override getTitle() {
    return '拍违停';
  }

  override init() {
    this.setBackText('拍违停');
    this.plateType.selectValue(this.report.plateType);
    this.plate.setText(this.report.plate || MobileConstants_.defaultPlatePrefix);
    super.init();
    if (!this.user) {
      const logIn = () => this.goTo(new UserPlace('SetupLoginView'));
      this.turnAway(() => Dialogs.alert('系统提示', '登录超时,请重新登录...', logIn));
      return;
    }
    this.startPositioning();
    // The phone may have dropped the page before the answer came.
    if (lacksTime(this.report)) this.findTimes();
    followUpload(uploadReport);
  }

  override onLoad() {
    super.onLoad();
    if (this.user?.userId === null) this.after(250, () => this.goToAfterSlide(new UserPlace('SetupLoginView')));
  }

  protected override content() {
    if (!this.user) return nothing;
    const tiles = photoLabels.map((label, slot) => ({
      label,
      photo: this.report.photos[slot]?.jpeg,
      onTap: () => this.openTile(slot),
    }));
    const toRoads = () => this.goTo(new CameraPlace('SetupChooseLkldView'));
    const form = html`<div class="card">
        ${photoTiles(tiles)}
        <div class="pwt_foot">
          ${this.positionStatus()}
          <button @click=${() => this.goTo(new CameraPlace('SetupSampleView'))}>拍照样张${icon.photo}</button>
        </div>
      </div>
      <div class="card">
        ${widgetListItem(this.plateType)} ${widgetListItem(this.plate)}
        ${widgetListItem(mSelectBox('路口路段', this.report.road?.name ?? '', toRoads))}
      </div>
      ${mButton('提交', () => this.submit(), this.isReady ? 'ready' : 'notReady')}`;
    return uploadForm(uploadReport, form);
  }

  private get isReady(): boolean {
    // Reads the box and not `report.plate`, which is behind until `fileInput` has run.
    return isComplete(this.report) && !StringUtil.isEmpty(this.plate.getText());
  }

  private positionStatus() {
    if (this.report.fix) return html`<span class="found" role="status">${icon.mapPin}当前GPS已定位</span>`;
    if (!this.hasLocatingFailed)
      return html`<span>${icon.mapPin}当前GPS定位中${'.'.repeat(1 + (this.seconds % 3))}</span>`;
    return html`<span class="failed" role="status">当前GPS定位失败</span>
      <button @click=${() => this.locate()}>重新定位</button>`;
  }

  private get hasLocatingFailed(): boolean {
    // The count starts again in `locate`, so every new attempt has its own 20 seconds.
    return this.isRefused || this.seconds >= patience;
  }

  private openTile(slot: number): void {
    if (this.report.photos[slot]) {
      this.putParam(reviewedSlotParam, slot);
      this.goTo(new CameraPlace('SetupPicturesView'));
      return;
    }
    // The first slot, or the first photo of all, marks the arrival at a vehicle. `beginPlace` has
    // to come before `locate`, because `placeAt` measures a fix against the arrival. Further
    // photos leave the arrival as it is, and with it the time in which a first fix counts.
    if (slot === 0 || !hasPhotos(this.report)) {
      beginPlace(this.report);
      this.locate();
    }
    this.take(slot);
  }

  private async take(slot: number): Promise<void> {
    const jpeg = await takePhoto({ quality: 50, maxWidth: 1280, maxHeight: 960 });
    if (!jpeg) return;
    this.report.photos[slot] = { jpeg, millis: Date.now() };
    this.draw();
    await this.findTimes();
  }

  /** Asks the server when the photos were taken. False when that can't be told, or the user doesn't wait. */
  private async findTimes(isWaitedFor = false): Promise<boolean> {
    // Taken before the request, as the nearest phone time to the server's answer. A photo taken
    // 4.6 s earlier gets the server's time less 4 s; one taken while the request runs is later
    // than `now` and stays without a time until the next call.
    const now = Date.now();
    const found = await ask(serverTime(), {
      wait: isWaitedFor,
      canBeTakenBack: isWaitedFor,
      keep: (time) => {
        // Stamping comes first: `dropTimeless` looks only at photos that still have no time.
        const expired = stampPhotos(this.report, time, now);
        const timeless = dropTimeless(this.report);
        // With one photo of each kind the two reasons are joined to `已过期或无法确定拍摄时间`; with none the
        // text is empty and no dialog appears.
        const reasons = [expired.length && '已过期', timeless.length && '无法确定拍摄时间'].filter(Boolean).join('或');
        const labels = [...expired, ...timeless].map((label) => ` ${label} `).join('');
        if (reasons) Dialogs.alert('系统提示', `您拍摄的${labels}${reasons}，请重新拍摄`);
      },
      // The photos are kept, and ask again.
      fail: isWaitedFor ? () => Dialogs.alert('系统提示', '获取服务器时间失败，请检查网络设置。') : ignore,
    });
    this.draw();
    return found !== undefined;
  }

  private async submit(): Promise<void> {
    const { report } = this;
    // Must come before the checks, since `isPlate` and the upload read the plate and its type from
    // the report.
    this.fileInput();
    if (lacksTime(report) && !(await this.findTimes(true))) return;
    // Checked again after the wait: `findTimes` may have dropped photos, which makes a complete
    // report incomplete.
    if (!this.isReady || lacksTime(report)) return;
    AnalyticsUtil.trackEventChecked('拍违停', '点击', '拍违停-拍违停-提交-(55)');
    // The first entry of each pair is true when the input is wrong, hence the negation.
    if (!this.checkOnline() || !this.passes([!isPlate(report.plate!, report.plateType!), '输入车牌有误'])) return;
    // Read anew, as `this.user` dates from the opening of the view.
    const user = MySession.loginUser;
    if (!user) this.goTo(new UserPlace('SetupLoginView'));
    else if (
      this.passes(
        [isPlaceLost(report), placeLost],
        [!report.fix, this.hasLocatingFailed ? noPosition : '请等待GPS定位完成。'],
      )
    ) {
      uploadReport(report, user);
    }
  }

  protected override fileInput(): void {
    this.report.plate = this.plate.getText();
    this.report.plateType = this.plateType.getSelectedValue();
  }

  private startPositioning(): void {
    // With photos in the report the arrival stays that of the earlier visit, so coming back from
    // another screen doesn't move the place.
    if (!hasPhotos(this.report)) beginPlace(this.report);
    // Only this first request raises the dialog. Those of the timer merely set `isRefused`, or the
    // user would get a dialog every half second.
    ask(this.requestFix()).then((answer) => {
      if (answer?.value?.code !== refused) return;
      Dialogs.alert('系统提示', ' GPS定位失败，请确认您的GPS已开启并重试');
    });
    // Counts towards `patience` and also moves the dots: seconds 0, 1 and 2 show one, two and
    // three.
    this.every(1000, () => {
      this.seconds++;
      this.draw();
    });
    this.keepReceiverAwake();
  }

  private locate(): void {
    this.isRefused = false;
    this.seconds = 0;
    this.draw();
    this.requestFix();
  }

  /** Gives the failure, if it ends in one. */
  private async requestFix(): Promise<Failure | undefined> {
    // A failure is returned instead of thrown, so callers may ignore the promise without an
    // unhandled rejection.
    try {
      const { timestamp } = await MyLocationInfo.locate();
      placeAt(this.report, MyLocationInfo.fixNow()!, Number(timestamp));
      return undefined;
    } catch (reason) {
      const failure = reason as Failure;
      this.isRefused = failure.code === refused;
      return failure;
    }
  }

  /** A phone that nobody asks for its position switches the receiver off, and its first answer may be a rough one. */
  private keepReceiverAwake(): void {
    // Each answer also goes to `placeAt`, which can replace a rough fix by a more exact one
    // nearby.
    this.every(500, () => void this.requestFix());
    // These models do so unless the position is watched.
    if (/^M(?!I)/.test(shell.device.model)) {
      // The answers of the watch are thrown away, as `requestFix` supplies the fixes. The pattern
      // takes models that begin with M, but not with MI.
      const discard = () => {};
      this.atEnd(shell.watchPosition({ enableHighAccuracy: true, maximumAge: 2000, timeout: 5000 }, discard, discard));
    }
  }
}

/** Fails for an answer that isn't a time. */
async function serverTime(): Promise<string> {
  const time = await MyRPC.user().getCurrentTime();
  DateTimeUtil.parseDateTime(time);
  return time!;
}
