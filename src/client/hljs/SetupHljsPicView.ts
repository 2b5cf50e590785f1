/*
 * Shows and deletes a licence photo through one parameter, chosen when the view is built.
 */
import { DeletablePhotoView } from '../core/ui/photo/DeletablePhotoView';
import { licencePhotoParams, shownPhotoParam } from './params';

/** The photo of one of the two licences. */
export class SetupHljsPicView extends DeletablePhotoView {
  /**
   * 1 picks the first licence; any other value, or none, picks the second.
   */
  private readonly photoParam = licencePhotoParams[this.param(shownPhotoParam) === 1 ? 0 : 1];

  override getTitle() {
    return '照片详情';
  }

  override init() {
    this.setBackText('登记资料');
    super.init();
  }

  protected getPhoto() {
    return this.param(this.photoParam);
  }

  protected deletePhoto() {
    this.clientFactory.removeParams(this.photoParam);
  }
}
