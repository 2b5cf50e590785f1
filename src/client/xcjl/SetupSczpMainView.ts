/*
 * Collects three photos of an accident and posts them in one request with the user's plate and
 * phone number. Each photo lives in its own parameter outside the view, so it outlasts a visit to
 * the sample or detail screen. The function `uploadPictures` does the sending and is also the key
 * by which a screen finds an upload that is still running. A status of zero or more clears the
 * photos, stores the status and opens the result screen; otherwise the photos stay for another
 * try.
 */
import './SetupSczpMainView.css';
import { html } from 'lit-html';
import { XcjlUploadRequest } from '../../shared/model/XcjlUploadRequest';
import { DateUtil } from '../../shared/util/DateUtil';
import { clientFactory } from '../core/MyFactoryImpl';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { mButton } from '../core/ui/form/mButton';
import { detailCard } from '../core/ui/list/detailCard';
import { choosePhoto } from '../core/ui/photo/choosePhoto';
import { photoTiles } from '../core/ui/photo/photoTile';
import { PhoneView } from '../core/ui/view/PhoneView';
import { followUpload, isUploading, Refusal, upload, uploadForm } from '../core/uploads';
import { HomePlace, UserPlace, XcjlPlace } from '../places';
import { countTap } from './basics';
import { icon } from './icons';
import { evidenceParams, evidenceSlotParam, uploadStatusParam } from './params';

const labels = ['车头方向拍摄事故照片', '车尾方向拍摄事故照片', '车辆损伤细节位置照片'];
const hasNoMirror = -2;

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
      // A failed upload needs them again.
      if (!isUploading(uploadPictures)) this.clientFactory.removeParams(...evidenceParams);
      // When there is nothing to go back to, the home screen opens instead.
      if (!this.clientFactory.goBack()) this.goTo(new HomePlace());
    });
    followUpload(uploadPictures);
  }

  protected override content() {
    const photos = this.photos();
    const tiles = labels.map((label, at) => ({ label, photo: photos[at], onTap: () => this.onSlotTap(at) }));
    const form = html`${detailCard([['车牌号码', MySession.loginUser?.currentVehicle?.hphm ?? '']])}
      <section class="card">
        <header class="sczpMain_head">
          <h2>事故现场照片</h2>
          <button @click=${() => this.goTo(new XcjlPlace('SetupSczpShowCase'))}>拍摄样张${icon.photo}</button>
        </header>
        ${photoTiles(tiles)}
      </section>
      ${mButton('上传', () => this.onUploadTapped(), photos.every(Boolean) ? 'ready' : 'notReady')}`;
    return uploadForm(uploadPictures, form);
  }

  private onSlotTap(at: number): void {
    if (this.photos()[at]) {
      // The slot is stored counting from 1: a tap on the third tile, `at` 2, stores 3, and
      // SetupXcjlPicView takes the 1 off again.
      this.putParam(evidenceSlotParam, at + 1);
      this.goTo(new XcjlPlace('SetupXcjlPicView'));
      return;
    }
    choosePhoto({ libraryText: '从相册选择', quality: 25, correctsCamera: true }, (photo) => {
      this.putParam(evidenceParams[at]!, photo);
      this.draw();
    });
  }

  private onUploadTapped(): void {
    countTap('上传证据-上传');
    const photos = this.photos();
    // Checked from left to right: a missing photo ends it without an upload, and the login is
    // looked at last.
    if (this.checkOnline() && photos.every(Boolean) && this.checkLogin()) uploadPictures(photos);
  }

  private photos(): (string | null)[] {
    return evidenceParams.map((slot) => this.param(slot));
  }
}

function uploadPictures(photos: readonly (string | null)[]): Promise<void> {
  // Relies on the caller having checked the login; without a user this line throws.
  const { phoneNo, currentVehicle } = MySession.loginUser!;
  const [pic1, pic2, pic3] = photos;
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
  return upload(uploadPictures, {
    name: '上传证据',
    wait: '图片上传中，请稍后......',
    post: () => post(request),
    keep(status) {
      // Written as a negation so that NaN, the mark of a missing status, is treated like a
      // negative one. `status < 0` would let NaN through and drop the photos.
      if (!(status >= 0)) return;
      clientFactory.removeParams(...evidenceParams);
      clientFactory.putParam(uploadStatusParam, status);
    },
    leadOn: (status) => status >= 0 && clientFactory.placeController.goTo(new XcjlPlace('SetupSczpResult')),
    done: (status) => (status >= 0 ? '上传证据成功' : '上传证据失败'),
    failed: '网络不给力，请检查您的网络',
  });
}

/** Gives the status of a form that the server has taken. */
async function post(request: XcjlUploadRequest): Promise<number> {
  const reply = await MyRPC.upload('lnvjmobile/xcjlUploadImage', request);
  // A reply other than 200 isn't parsed. Its code becomes, say, "HTTP 500", which fails the test
  // for zeros below and so throws.
  const { code, status } = reply.status === 200 ? await reply.json() : { code: `HTTP ${reply.status}`, status: null };
  // A code made of zeros alone means accepted, whatever its length: "0" and "0000" both pass.
  if (!/^0+$/.test(String(code))) throw new Error(`The photos were refused: ${code}`);
  if (Number(status) === hasNoMirror) throw new Refusal('您未购买Movra后视镜功能');
  // Number(null) would be 0 and pass for a success, so a missing status is made NaN first.
  return Number(status ?? Number.NaN);
}
