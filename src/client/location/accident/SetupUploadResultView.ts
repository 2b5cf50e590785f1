/*
 * Shows the case number from accidentResultParam and offers one way out: the header button and the
 * back handler both run close(). That method picks the next screen from the params that the upload
 * and the earlier screens have left.
 */
import { PhoneView } from '../../core/ui/view/PhoneView';
import { HomePlace, LocationPlace, YcdzPlace } from '../../places';
import { uploadedNotice } from '../common/caseNotice';
import { closeButton } from '../common/closeButton';
import { accidentResultParam, fromQuickClaimParam, uploadTypeParam } from '../params';

/** The last step of a report: the case number. Closing leads to where the report was begun. */
export class SetupUploadResultView extends PhoneView {
  protected override showBackButton = false;

  override getTitle() {
    return '取证审核';
  }

  override init(): void {
    super.init();
    this.setHeaderRightWidget(closeButton(() => this.close()));
    this.takeBack(() => this.close());
  }

  protected override content() {
    return uploadedNotice(this.param(accidentResultParam));
  }

  private close(): void {
    // The quick claim is tested first: a report begun there also carries 'submit', and would
    // otherwise lead to the road map.
    const type = this.param(uploadTypeParam);
    if (this.param(fromQuickClaimParam) || type === 'resubmit') this.goTo(new YcdzPlace('SetupYcdzServiceView'));
    else if (type === 'submit') this.clientFactory.goBackTo(new LocationPlace('SetupRoadSpeedView'));
    else if (!this.clientFactory.goBack()) this.goTo(new HomePlace());
  }
}
