/*
 * Shows the photo filed under headPhotoParam in a cropper and uploads the cut picture. The
 * parameter is a pair of the photo's source and the photo itself; the source decides the button
 * texts and where a replacement is taken from. A stored picture clears the parameter and returns
 * to the profile, while a failed upload leaves the editor open for another try.
 */
import './SetupUserPicView.css';
import { html } from 'lit-html';
import { send } from '../../core/calls';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';
import { Toast } from '../../core/ui/dialog/Toast';
import { PhoneView } from '../../core/ui/view/PhoneView';
import { StringUtil } from '../../core/util/StringUtil';
import { UserPlace } from '../../places';
import { headPhotoParam } from '../params';
import { updateUser } from '../updateUser';
import { PhotoCropper } from './PhotoCropper';
import { offlineText, takeHeadPhoto, tellNoPhoto } from './takeHeadPhoto';

const tellFailure = () => Toast.make('修改头像失败,请重试', 3000).show();

/** Cuts the head picture from a photo, and uploads it. */
export class SetupUserPicView extends PhoneView {
  private readonly cropper = new PhotoCropper();
  private readonly isFromCamera = this.param(headPhotoParam)?.[0] ?? false;

  constructor() {
    super();
    this.showHeader = false;
    this.swipeBack = false;
  }

  override getTitle() {
    return '查看照片';
  }

  override init() {
    super.init();
    this.onBack(() => this.openProfile());
    // Without a filed photo there is nothing to cut, and the user goes back to the profile.
    const photo = this.requiredParam(headPhotoParam, () => this.openProfile());
    if (photo) this.cropper.show(photo[1], tellNoPhoto);
  }

  protected override content() {
    return html`${this.cropper.element}
      <div class="userPic_bar">
        <button @click=${() => this.takeAnother()}>${this.isFromCamera ? '重拍' : '取消'}</button>
        <button @click=${() => this.upload()}>${this.isFromCamera ? '使用照片' : '选取'}</button>
      </div>`;
  }

  private async takeAnother(): Promise<void> {
    if (!this.checkOnline(offlineText)) return;
    // On success takeHeadPhoto has already replaced the filed photo, so going to the same place
    // again shows the new one. On failure it leads to the profile.
    if (!(await takeHeadPhoto(this.isFromCamera, () => this.openProfile()))) return;
    this.clientFactory.passOver(() => this.goTo(new UserPlace('SetupUserPicView')));
  }

  private async upload(): Promise<void> {
    if (!this.checkLogin()) return;
    const picture = this.cropper.cut();
    // A cut that yields nothing is told like a failed upload, and no request is sent.
    if (!picture) return tellFailure();
    const saved = await send(() => MyRPC.user().modifyUserPic(String(MySession.getUserId()), picture), {
      wait: '头像修改中',
      keep: keepPicture,
      fail: tellFailure,
    });
    // An empty answer counts as not saved: the photo stays filed and the editor stays open.
    if (StringUtil.isEmpty(saved?.value)) return;
    this.putParam(headPhotoParam, null);
    this.openProfile();
  }

  private openProfile(): void {
    this.goTo(new UserPlace('SetupUserSettingView'));
  }
}

/**
 * An empty answer leaves the stored picture as it is and shows no toast. Otherwise the answer
 * becomes the user's head image and is marked as loaded, so the session holds the picture and its
 * flag together.
 */
function keepPicture(headImage: string | null): void {
  if (StringUtil.isEmpty(headImage)) return;
  MySession.headImageLoaded = true;
  updateUser({ headImage });
  Toast.make('修改头像成功', 3000).show();
}
