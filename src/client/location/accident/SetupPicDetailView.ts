/*
 * Shows the one photo that photoPositionParam points to and lets the user delete it. The position
 * decides the source: a photo of the report under its own param, or, when it equals retakenPhoto,
 * an entry of the case in retakeParam. It is read once at construction, so stop() can drop the
 * param.
 */
import { DeletablePhotoView } from '../../core/ui/photo/DeletablePhotoView';
import { retakeParam } from '../../ycdz/params';
import { accidentPhotoParams, photoPositionParam, retakenPhoto, retakenPhotoIdParam } from '../params';

/** One photo of the report that is being written, or one that was taken again for a case. */
export class SetupPicDetailView extends DeletablePhotoView {
  protected override readonly question = '要删除这张照片吗?';
  private readonly position = this.param(photoPositionParam) ?? 0;
  /**
   * Positions count from 1: 2 gives accidentPhotoParams[1], and a missing position, 0, matches
   * none.
   */
  private readonly filed = accidentPhotoParams.find((_, at) => at + 1 === this.position);

  override getTitle() {
    return '取证照片';
  }

  override init(): void {
    this.setBackText('拍照取证');
    super.init();
  }

  override stop(): void {
    super.stop();
    this.clientFactory.removeParams(photoPositionParam);
  }

  protected override getPhoto() {
    return this.filed ? this.param(this.filed) : this.retaken?.img;
  }

  protected override deletePhoto(): void {
    const { filed, retaken } = this;
    if (filed) this.clientFactory.removeParams(filed);
    if (retaken) retaken.img = null;
  }

  private get retaken() {
    if (this.position !== retakenPhoto) return undefined;
    return this.param(retakeParam)?.acDetail?.findLast(({ detailId }) => detailId === this.param(retakenPhotoIdParam));
  }
}
