/*
 * Shows one stored evidence photo in full and removes its parameter when it is deleted.
 */
import { DeletablePhotoView } from '../core/ui/photo/DeletablePhotoView';
import { evidenceParams, evidenceSlotParam } from './params';

/** One of the three photos of an accident. */
export class SetupXcjlPicView extends DeletablePhotoView {
  /**
   * The stored number counts from 1, so 2 picks evidenceParams[1]. No number gives index -1, which
   * falls back to the third slot.
   */
  private readonly slot = evidenceParams[(this.param(evidenceSlotParam) ?? 0) - 1] ?? evidenceParams[2]!;

  override getTitle() {
    return '照片详情';
  }

  protected override getPhoto() {
    return this.param(this.slot);
  }

  protected override deletePhoto(): void {
    this.clientFactory.removeParams(this.slot);
  }
}
