/*
 * Lets a user take the refused photos of one case again and sends them to the police. On opening,
 * the view reuses the case that is already filed under the same id, or else query() loads it,
 * keeps the refused photos and clears their images. Taps fill the images in one by one, and
 * submit() passes them on once none is missing. uploadRetaken() stands outside the class and works
 * through clientFactory, so the upload doesn't depend on the view that started it.
 */
import { html } from 'lit-html';
import { PicMark } from '../../shared/_enum/PicMark';
import { AcDetail } from '../../shared/model/remoterespy/AcDetail';
import { RemoterespyPhotoRequestData } from '../../shared/model/remoterespy/RemoterespyPhotoRequestData';
import type { RemoterespyResponseData } from '../../shared/model/remoterespy/RemoterespyResponseData';
import { WebTransException } from '../../shared/rpc/WebTransException';
import { ask } from '../core/calls';
import { clientFactory } from '../core/MyFactoryImpl';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { mButton } from '../core/ui/form/mButton';
import { detailCard } from '../core/ui/list/detailCard';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { sectionTitle } from '../core/ui/list/sectionTitle';
import { photoTiles } from '../core/ui/photo/photoTile';
import { takePhoto } from '../core/ui/photo/takePhoto';
import { Fetched } from '../core/ui/view/Fetched';
import { PhoneView } from '../core/ui/view/PhoneView';
import { followUpload, isUploading, upload, uploadForm } from '../core/uploads';
import { postEvidence } from '../location/common/postEvidence';
import {
  accidentResultParam,
  photoPositionParam,
  retakenPhoto,
  retakenPhotoIdParam,
  uploadTypeParam,
} from '../location/params';
import { LocationPlace, YcdzPlace } from '../places';
import { queryCase } from './cases';
import { accidentIdParam, retakenCaseParam, retakeParam } from './params';

const refused = 2;
/**
 * The rest goes in a second post: three photos or fewer need just one.
 */
const photosInFirstPost = 3;

/** Takes the photos again that the police have refused. They stay filed until they are sent or the user goes back. */
export class RemoteResponsibilityPhotoView extends PhoneView {
  /** Going back drops the photos: a slip of the thumb must not. */
  protected override swipeBack = false;
  /**
   * The empty string stands for a missing id, and init() then loads nothing.
   */
  private readonly caseId =
    this.requiredParam(accidentIdParam('RemoteResponsibilityPhotoView'), () => this.toService()) ?? '';
  /**
   * This field has to stay below caseId, because begun() compares with caseId while the fields are
   * being initialised.
   */
  private readonly found = new Fetched(
    () => this.query(),
    () => this.draw(),
    { known: this.begun(), failedText: '加载失败！' },
  );

  override getTitle() {
    return '重新拍照取证';
  }

  override init(): void {
    super.init();
    this.takeBack(() => this.toService());
    this.setRightButtonText('拍摄样张', () => this.goTo(new LocationPlace('SetupSampleView')));
    // Loading again would replace the filed photos, and the images already taken with them.
    if (this.caseId && !this.found.isHere) this.found.load();
    followUpload(this.caseId);
  }

  protected override content() {
    const form = ({ acDetail }: RemoterespyResponseData) =>
      acDetail?.length ? this.form(acDetail) : noDataWidget('没有需要重新拍摄的照片');
    return html`${detailCard([['事故编号', this.found.value?.acInfo?.acId ?? this.caseId]])}
    ${this.found.show(form)}`;
  }

  private begun(): RemoterespyResponseData | null {
    // The id from the message counts before the case's own number. Opened for A1 with an own
    // number of B7, the filed case still matches A1. With nothing filed, neither side gives an id,
    // and the result is null.
    const begun = this.param(retakeParam);
    // What is filed may be left from another case; an older version has filed only the case's own number.
    return (this.param(retakenCaseParam) ?? begun?.acInfo?.acId) === this.caseId ? begun : null;
  }

  private toService(): void {
    // A failed upload needs them again.
    if (!isUploading(this.caseId)) this.clientFactory.removeParams(retakeParam);
    this.goTo(new YcdzPlace('SetupYcdzServiceView'));
  }

  private form(photos: readonly AcDetail[]) {
    // A mark without a known text leaves the label empty.
    const tiles = photos.map((photo) => ({
      label: PicMark.textByNumber(photo.markLabel) ?? '',
      photo: photo.img,
      onTap: () => this.onTile(photo),
    }));
    const form = html`${sectionTitle('审核未通过照片列表')}
      <div class="card">${photoTiles(tiles)}</div>
      ${mButton('提交', () => this.submit(photos))}`;
    return uploadForm(this.caseId, form);
  }

  /**
   * A tile that has an image opens the detail screen, which learns from the two params that a
   * retaken photo is meant and which one. An empty tile starts the camera instead.
   */
  private async onTile(photo: AcDetail): Promise<void> {
    if (photo.img) {
      this.putParam(photoPositionParam, retakenPhoto);
      this.putParam(retakenPhotoIdParam, photo.detailId);
      this.goTo(new LocationPlace('SetupPicDetailView'));
      return;
    }
    // If no picture comes back, the photo keeps what it had. The image is written into the loaded
    // case itself, so submit() sees it, and the tiles need a redraw to show it.
    photo.img = (await takePhoto({ quality: 50, maxWidth: 1280, maxHeight: 960 })) ?? photo.img;
    this.draw();
  }

  /**
   * One photo without an image holds back the whole case. The upload is named by caseId, while the
   * posts carry acId, or caseId again if the answer has none.
   */
  private submit(photos: readonly AcDetail[]): void {
    if (photos.some(({ img }) => !img)) Dialogs.alert('提示', '请上传全部审核未通过的现场照片');
    else uploadRetaken(this.caseId, this.found.value?.acInfo?.acId ?? this.caseId, photos);
  }

  private async query() {
    const found = (await ask(queryCase(this.caseId), { wait: '请稍后！', fail: onLoadFailure }))?.value;
    if (!found) return;
    // A missing list becomes an empty one, which content() shows as nothing to retake.
    found.acDetail = (found.acDetail ?? []).filter(({ isVerfiyPass }) => isVerfiyPass === refused);
    // The refused images are dropped so that every tile starts empty and submit() can tell which
    // photos are still to be taken.
    for (const photo of found.acDetail) photo.img = null;
    // Without any the next visit asks again.
    if (found.acDetail.length) {
      this.putParam(retakeParam, found);
      this.putParam(retakenCaseParam, this.caseId);
    }
    return { value: found };
  }
}

function onLoadFailure(failure: unknown): void {
  Dialogs.alert('提示', (failure instanceof WebTransException && failure.message) || '加载失败！');
}

/** The message's `caseId` names the upload for the user; the police file the photos under the case's own `acId`. */
function uploadRetaken(caseId: string, acId: string, photos: readonly AcDetail[]): Promise<void> {
  // Both posts are cut from this one list, which is made before the upload begins.
  const copies = photos.map((photo) => new AcDetail(photo));
  const post = (acDetail: AcDetail[]) =>
    postEvidence('Remote/uploadData', new RemoterespyPhotoRequestData({ acId, acAreaId: '', acDetail }));
  return upload(caseId, {
    name: '重新拍照取证',
    wait: '请稍后！',
    // The second post waits for the first and is skipped if that fails. Five photos go as 1, 2, 3
    // and then 5, 4. The reversal works on a slice, so the order of copies itself stays as it was.
    async post(nextStep) {
      await post(copies.slice(0, photosInFirstPost));
      nextStep();
      if (copies.length > photosInFirstPost) await post(copies.slice(photosInFirstPost).reverse());
    },
    // The user may have turned to another case in the meantime, so the shown id and the filed
    // photos are cleared only if they belong to this one. Filed photos without a case id count as
    // this case's.
    keep() {
      const shown = accidentIdParam('RemoteResponsibilityPhotoView');
      // Back on the form there would be nothing left to take.
      if (clientFactory.getParam(shown) === caseId) clientFactory.putParam(shown, null);
      if ((clientFactory.getParam(retakenCaseParam) ?? caseId) === caseId) clientFactory.removeParams(retakeParam);
      clientFactory.putParam(accidentResultParam, caseId);
      clientFactory.putParam(uploadTypeParam, 'resubmit');
    },
    leadOn: () => clientFactory.placeController.goTo(new LocationPlace('SetupUploadResultView')),
    done: () => `您的事故报案信息已上传，编号${caseId}`,
    failed: '提交失败',
  });
}
