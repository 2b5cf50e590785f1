/*
 * Shows the photo in the slot that was passed as a parameter, and sets that slot of the shared
 * report to null on deletion; without a slot there is no photo.
 */
import { DeletablePhotoView } from '../core/ui/photo/DeletablePhotoView';
import { reviewedSlotParam } from './params';
import { current } from './report';

/** One photo of the report. */
export class SetupPicturesView extends DeletablePhotoView {
  protected override swipeBack = false;
  private readonly slot = this.param(reviewedSlotParam);

  override getTitle() {
    return '查看照片';
  }

  protected getPhoto() {
    return this.slot === null ? null : current.report.photos[this.slot]?.jpeg;
  }

  protected deletePhoto() {
    if (this.slot !== null) current.report.photos[this.slot] = null;
  }
}
