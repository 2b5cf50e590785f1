/*
 * Confirms an upload by the status that the upload has stored: 0 draws the panel with a button
 * that leads back, and another value leaves the content empty.
 */
import { nothing } from 'lit-html';
import { donePanel } from '../core/ui/view/donePanel';
import { PhoneView } from '../core/ui/view/PhoneView';
import { uploadStatusParam } from './params';

/** The server has taken the photos of an accident. */
export class SetupSczpResult extends PhoneView {
  private status: number | null = null;

  override getTitle() {
    return '上传证据';
  }

  override init(): void {
    this.status = this.requiredParam(uploadStatusParam);
    super.init();
  }

  protected override content() {
    return this.status === 0 ? donePanel('上传证据成功', '完成', () => this.backPanel.goBack()) : nothing;
  }
}
