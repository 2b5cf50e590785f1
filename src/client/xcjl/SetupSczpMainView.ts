import './SetupSczpMainView.css';
import { html } from 'lit-html';
import { XcjlUploadRequest } from '../../shared/model/XcjlUploadRequest';
import { DateUtil } from '../../shared/util/DateUtil';
import { send } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { mButton } from '../core/ui/form/mButton';
import { detailCard } from '../core/ui/list/detailCard';
import { choosePhoto } from '../core/ui/photo/choosePhoto';
import { photoTiles } from '../core/ui/photo/photoTile';
import { PhoneView } from '../core/ui/view/PhoneView';
import { HomePlace, UserPlace, XcjlPlace } from '../places';
import { countTap } from './basics';
import { icon } from './icons';
import { evidenceParams, evidenceSlotParam, uploadStatusParam } from './params';

const labels = ['车头方向拍摄事故照片', '车尾方向拍摄事故照片', '车辆损伤细节位置照片'];
const noMirror = { status: -2, text: '您未购买Movra后视镜功能' };

/** Three photos of an accident, sent as evidence. They are filed as they are taken, so a detour loses none. */
export class SetupSczpMainView extends PhoneView {
  override getTitle() {
    return '上传证据';
  }

  override init(): void {
    this.setBackText('行车记录');
    super.init();
    this.checkOnline();
    if (!MySession.loginUser) {
      this.goToAfterLoading(new UserPlace('SetupLoginView'));
      return;
    }
    this.takeBack(() => {
      this.clientFactory.removeParams(...evidenceParams);
      if (!this.clientFactory.goBack()) this.goTo(new HomePlace());
    });
  }

  protected override content() {
    const photos = this.photos();
    const tiles = labels.map((label, at) => ({ label, photo: photos[at], onTap: () => this.onSlotTap(at) }));
    return html`${detailCard([['车牌号码', MySession.loginUser?.currentVehicle?.hphm ?? '']])}
      <section class="card">
        <header class="sczpMain_head">
          <h2>事故现场照片</h2>
          <button @click=${() => this.goTo(new XcjlPlace('SetupSczpShowCase'))}>拍摄样张${icon.photo}</button>
        </header>
        ${photoTiles(tiles)}
      </section>
      ${mButton('上传', () => this.onUploadTapped(), photos.every(Boolean) ? 'ready' : 'notReady')}`;
  }

  private onSlotTap(at: number): void {
    if (this.photos()[at]) {
      this.putParam(evidenceSlotParam, at + 1);
      this.goTo(new XcjlPlace('SetupXcjlPicView'));
      return;
    }
    choosePhoto({ libraryText: '从相册选择', quality: 25, correctsCamera: true }, (photo) => {
      this.putParam(evidenceParams[at]!, photo);
      this.draw();
    });
  }

  private async onUploadTapped(): Promise<void> {
    countTap('上传证据-上传');
    const photos = this.photos();
    if (!this.checkOnline() || !photos.every(Boolean) || !this.checkLogin()) return;
    const sent = await send(() => uploadPictures(photos), {
      wait: '图片上传中，请稍后......',
      // The user may have begun anew meanwhile.
      keep: (status) =>
        status >= 0 &&
        this.clientFactory.removeParams(...evidenceParams.filter((slot) => photos.includes(this.param(slot)))),
      ifLeft: (status) => (status >= 0 ? '上传证据成功' : status === noMirror.status ? noMirror.text : '上传证据失败'),
      fail: () => Dialogs.alert('系统提示', '网络不给力，请检查您的网络'),
    });
    if (sent?.value === noMirror.status) Dialogs.alert('系统提示', noMirror.text);
    if (!sent || !(sent.value >= 0)) return;
    this.putParam(uploadStatusParam, sent.value);
    this.goTo(new XcjlPlace('SetupSczpResult'));
  }

  private photos(): (string | null)[] {
    return evidenceParams.map((slot) => this.param(slot));
  }
}

/** Gives the status of a form that the server has taken. */
async function uploadPictures([pic1, pic2, pic3]: (string | null)[]): Promise<number> {
  const { phoneNo, currentVehicle } = MySession.loginUser!;
  const request = new XcjlUploadRequest({
    carNo: currentVehicle?.hphm || null,
    carType: currentVehicle?.hpzl || null,
    phoneNo,
    uploadTime: DateUtil.formatDateTime(new Date()),
    sourceType: '1',
    pic1,
    pic2,
    pic3,
  });
  const reply = await MyRPC.upload('lnvjmobile/xcjlUploadImage', request);
  const { code, status } = reply.status === 200 ? await reply.json() : { code: `HTTP ${reply.status}`, status: null };
  if (!/^0+$/.test(String(code))) throw new Error(`The photos were refused: ${code}`);
  return Number(status ?? Number.NaN);
}
