/*
 * Collects a photo for each of two slots and sends both in one request. A tap on an empty tile
 * picks a photo into that slot's param and redraws; a tap on a filled one opens the picture
 * screen. The function `uploadPhotos` is itself the first argument of `followUpload`, `uploadForm`
 * and `upload`, so all three refer to the same upload and must go on sharing it.
 */
import './SetupHljsTakePicView.css';
import { html } from 'lit-html';
import { ImgType } from '../../shared/_enum/MyEnum';
import { HljsImgData } from '../../shared/model/HljsImgData';
import { clientFactory } from '../core/MyFactoryImpl';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { formLink } from '../core/ui/form/formLink';
import { mButton } from '../core/ui/form/mButton';
import { choosePhoto } from '../core/ui/photo/choosePhoto';
import { photoTile } from '../core/ui/photo/photoTile';
import { followUpload, Refusal, upload, uploadForm } from '../core/uploads';
import { HljsPlace } from '../places';
import { icon } from './icons';
import { OrderStepView } from './OrderStepView';
import { licencePhotoParams, shownPhotoParam } from './params';

type Slot = 0 | 1;

const labels = ['行驶证正副页照片', '驾驶证正副页照片'] as const;

/** Photos of the owner's two licences, for the police after an accident. */
export class SetupHljsTakePicView extends OrderStepView {
  protected readonly stepsDone = 2;

  override getTitle() {
    return '登记资料';
  }

  override init() {
    this.setBackText('登记资料');
    super.init();
    followUpload(uploadPhotos);
  }

  protected step() {
    const tile = (slot: Slot) =>
      photoTile({ label: labels[slot], photo: this.photo(slot), onTap: () => this.open(slot) });
    const form = html`<p class="OrderStep_text">证件照片(在事故报案的快速处理中,将被提供给交警,用作快撤快赔的附加证据):</p>
      <div class="card hljsTakePic">${tile(0)}${tile(1)}</div>
      ${formLink(html`${icon.photo}拍照样张`, () => this.goTo(new HljsPlace('SetupHljsSampleView')))}
      ${mButton('上传', () => this.upload())}`;
    return uploadForm(uploadPhotos, form);
  }

  private open(slot: Slot): void {
    if (this.photo(slot)) {
      // Slots count from 0 but this param counts from 1, so slot 1 is passed on as 2.
      this.putParam(shownPhotoParam, slot + 1);
      this.goTo(new HljsPlace('SetupHljsPicView'));
      return;
    }
    choosePhoto({ libraryText: '从手机相册中选择', quality: 70, correctsCamera: false }, (photo) => {
      this.putParam(licencePhotoParams[slot], photo);
      this.draw();
    });
  }

  private upload(): void {
    const [Img1, Img2] = [this.photo(0), this.photo(1)];
    // Names the first photo that is missing: with neither taken it is label 0, with only the
    // second missing it is label 1.
    if (!Img1 || !Img2) Dialogs.alert('系统提示', `请拍摄${labels[Img1 ? 1 : 0]}`);
    else if (this.checkOnline() && this.checkLogin()) uploadPhotos(Img1, Img2);
  }

  private photo(slot: Slot): string | null {
    return this.param(licencePhotoParams[slot]);
  }
}

function uploadPhotos(Img1: string, Img2: string): Promise<void> {
  const data = new HljsImgData({
    UserId: String(MySession.getUserId()),
    ImgType1: ImgType.行驶证证正副页.code,
    Img1,
    ImgType2: ImgType.驾驶证正副业.code,
    Img2,
  });
  return upload(uploadPhotos, {
    name: '登记资料',
    wait: '图片上传中，请稍后...',
    post: () => post(data),
    leadOn: () => clientFactory.placeController.goTo(new HljsPlace('SetupActiveCodeView')),
    done: () => '提交成功',
    failed: '提交失败',
  });
}

async function post(data: HljsImgData): Promise<void> {
  const response = await MyRPC.upload('Hljs/uploadData', data);
  // Any status but 200 becomes a text such as "HTTP 500", which fails the test for zeros below, so
  // the body is read only after a 200.
  const code = response.status === 200 ? String((await response.json()).code) : `HTTP ${response.status}`;
  if (code === '0001') throw new Refusal('参数缺失');
  // Success is a code of zeros alone, such as "0" or "0000". "0001" has already left as a
  // `Refusal` with a text of its own.
  if (!/^0+$/.test(code)) throw new Error(`The photos were refused: ${code}`);
}
