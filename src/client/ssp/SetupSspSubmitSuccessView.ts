/*
 * Tells the user that the report was accepted and that the police will check the photos.
 */
import { donePanel } from '../core/ui/view/donePanel';
import { PhoneView } from '../core/ui/view/PhoneView';

/** The report is accepted. */
export class SetupSspSubmitSuccessView extends PhoneView {
  protected override content() {
    return donePanel('举报成功,交警将对照片进行审核。感谢您对维护市内交通付出的努力!');
  }
}
