import { html } from 'lit-html';
import { showActionSheet } from '../dialog/actionSheet';
import { noDataWidget } from '../list/noDataWidget';
import { PhoneView } from '../view/PhoneView';
import { FittedPhoto } from './FittedPhoto';
import { jpegAddress } from './photoTile';

/** One photo that the user has taken, as large as the screen. "删除" asks in a sheet, deletes it and goes back. */
export abstract class DeletablePhotoView extends PhoneView {
  /** Stands above the sheet's buttons. */
  protected readonly question?: string;
  private fitted: FittedPhoto | undefined;

  override init(): void {
    const photo = this.getPhoto();
    if (photo) {
      this.fitted = new FittedPhoto();
      this.fitted.load(jpegAddress(photo), '照片');
    }
    super.init();
    this.setRightButtonText('删除', () => this.askToDelete());
  }

  protected override content() {
    return this.fitted ? html`${this.fitted.element}` : noDataWidget('暂无照片', 'no-photo');
  }

  /** The Base64 text of a JPEG; none after a reload. */
  protected abstract getPhoto(): string | null | undefined;

  /** Removes the photo from where the previous screen reads it. */
  protected abstract deletePhoto(): void;

  private askToDelete(): void {
    const onTap = () => {
      this.deletePhoto();
      this.backPanel.goBack();
    };
    showActionSheet([{ text: '删除', isDestructive: true, onTap }], this.question);
  }
}
